import { CustomLogServiceServiceProxy } from '@/net/proxies/files';
import { answer } from '../answer';
import { given } from '../needs';

export const locationAnswers = [
  answer(CustomLogServiceServiceProxy)({
    insertCustomLog: {
      needs: { customLogType: 'businessIdentity', businessKey: given, jsonData: given },
      reply: ({ state, body }) => void state.fenceLog.push(body),
    },
  }),
];

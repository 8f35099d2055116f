import { randomUUID } from 'node:crypto';
import { OrvikScope } from '@/model/BillEnums';
import { FileServiceProxy } from '@/net/proxies/files';
import { answer } from '../answer';
import { given } from '../needs';
import { Fault, invalid } from '../refusal';

export const fileAnswers = [
  answer(FileServiceProxy)({
    uploadFile: {
      needs: { File: given, Scope: Object.values(OrvikScope), timeSpan: '', Rax: given, TimeUtc: given },
      reply: async ({ state, parts: { File: file, Rax, TimeUtc } }) => {
        // Ten digits each: a number that is drawn for the upload, and the seconds since 1970.
        for (const number of [Rax, TimeUtc])
          if (!/^[1-9]\d{9}$/.test(String(number))) throw new Fault(400, `${number} has not ten digits`);
        if (!(file instanceof File) || !file.size) throw invalid('File', '请选择要上传的文件');
        const id = randomUUID();
        state.files.set(id, { type: file.type, bytes: new Uint8Array(await file.arrayBuffer()) });
        return id;
      },
    },
    deleteDiskFile: {
      needs: { listid: given },
      reply: ({ state, query: { listid } }) => {
        for (const id of listid.split(',')) state.files.delete(id);
      },
    },
  }),
];

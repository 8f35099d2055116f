import type { HubMessage } from '../net/HubConnector';
import { session } from '../shell/base/session';
import { ModalEnum, showPageModal } from '../shell/modals/PemoModal';
import { getAppSetting } from '../shell/settings/appSettings';
import { AppInit } from './AppInit';

/** What a pushed message does, by its method. */
const handlers: Partial<Record<string, (message: HubMessage) => void>> = {
  'Auth.NotifyUserOffline': ({ data }) => {
    const { msg } = (data ?? {}) as { msg?: string };
    session.end();
    AppInit.toLogin();
    if (msg) showPageModal({ type: ModalEnum.Alert, content: msg, backdropPressToClose: false, blankBackPress: false });
  },
  'System.ClientConfig.Modify': getAppSetting,
};

export const receiveHubMessage = (message: HubMessage) => handlers[message.method]?.(message);

import { t } from '../i18n/I18nManager';
import type { HubMessage } from '../net/HubConnector';
import { session } from '../shell/base/session';
import { dialogs } from '../shell/modals/dialogs';
import { getAppSetting } from '../shell/settings/appSettings';
import { AppInit } from './AppInit';

/** What a pushed message does, by its method. */
const handlers: Partial<Record<string, (message: HubMessage) => void>> = {
  'Auth.NotifyUserOffline': ({ data }) => {
    const { msg } = (data ?? {}) as { msg?: string };
    session.end();
    AppInit.toLogin();
    if (msg)
      dialogs.show({ title: t('components.sin_21'), content: msg, buttons: [{ text: t('components.pemo_108') }] });
  },
  'System.ClientConfig.Modify': getAppSetting,
};

export const receiveHubMessage = (message: HubMessage) => handlers[message.method]?.(message);

import { action, observable } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { CommonRow } from '@/components/CommonRow/CommonRow';
import { bindForm } from '@/components/CommonRow/compileForm';
import { t } from '@/i18n/I18nManager';
import config from '@/model/forms/DeveloperAddressFormConfig.json';
import { UrlConfig } from '@/net/serviceConfig';
import { copyText } from '@/platform/clipboard';
import { buildNumber } from '@/platform/device';
import type { PemoModalConfig } from '@/shell/modals/PemoModal';
import { appProfile, buildSwitches } from '@/utils/appProfile';

const SHOWN_SECONDS = 10;

/** For developers: shows and copies the servers that the client talks to. Edits reach only the copied text. */
export function developerAddresses(): PemoModalConfig {
  const fields = observable({
    appApi: `server:${UrlConfig.APP_API}\nlocal:${appProfile.appApi}`,
    webApi: `server:${UrlConfig.WEB_API}\nlocal:${appProfile.webApi}`,
    auto_update_url: appProfile.auto_update_url,
    build_count: buildNumber(),
    editable: buildSwitches.editable,
  });
  const edit = action((name: string, text: unknown) => Object.assign(fields, { [name]: text }));
  return {
    title: t('account.log_170' /* 服务器地址 */),
    height: 400,
    submitText: t('account.log_172' /* 复制 */),
    content: <CommonRow {...bindForm(config, { rootObj: fields })} valueChangedHandler={edit} />,
    modalContentStyle: { paddingHorizontal: 0 },
    onSubmit: () => {
      const text = [
        '拷贝信息',
        `appApi地址：${fields.appApi}`,
        `webApi地址：${fields.webApi}`,
        `升级地址：${fields.auto_update_url}`,
        `代码提交计数号：${fields.build_count}`,
      ].join('\n\n ');
      Toast.plain(text, SHOWN_SECONDS);
      copyText(text);
    },
  };
}

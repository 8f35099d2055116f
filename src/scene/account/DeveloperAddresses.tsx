import { px2dp, px2sp, Toast } from 'orvik-app-basic-module';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { t } from '../../i18n/I18nManager';
import { UrlConfig } from '../../net/serviceConfig';
import { copyText } from '../../platform/clipboard';
import { buildNumber } from '../../platform/device';
import type { PemoModalConfig } from '../../shell/modals/PemoModal';
import { appProfile } from '../../utils/appProfile';

interface Address {
  label: string;
  value: string;
  isFixed?: boolean;
}

const addresses = (): Address[] => [
  { label: 'appApi地址', value: `server:${UrlConfig.APP_API}\nlocal:${appProfile.appApi}` },
  { label: 'webApi地址', value: `server:${UrlConfig.WEB_API}\nlocal:${appProfile.webApi}` },
  { label: '升级地址', value: UrlConfig.AUTO_UPDATE_URL },
  { label: '代码提交计数号', value: buildNumber(), isFixed: true },
];

/** For developers: shows and copies the servers that the client talks to. Edits reach only the copied text. */
export function developerAddresses(): PemoModalConfig {
  const rows = addresses();
  return {
    title: t('account.log_170'),
    height: 400,
    submitText: t('account.log_172'),
    content: rows.map((row) => (
      <View key={row.label}>
        <Text style={styles.label}>{row.label}</Text>
        <TextInput
          style={styles.input}
          aria-label={row.label}
          defaultValue={row.value}
          editable={UrlConfig.EDITABLE && !row.isFixed}
          multiline={row.value.includes('\n')}
          onChangeText={(text) => {
            row.value = text;
          }}
        />
      </View>
    )),
    onSubmit: () => {
      const text = `拷贝信息\n${rows.map(({ label, value }) => `\n ${label}：${value}`).join('\n')}`;
      Toast.plain(text, 10);
      copyText(text);
    },
  };
}

const styles = StyleSheet.create({
  label: { marginTop: px2dp(8), fontSize: px2sp(12), color: '#767676' },
  input: { paddingVertical: px2dp(6), fontSize: px2sp(14), color: '#333' },
});

import { observer } from 'mobx-react-lite';
import { OnceTouch, Picture, px2dp, space } from 'orvik-app-basic-module';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ButtonFace } from '@/components/buttons/ButtonFace';
import { useSecondsLeft } from '@/components/useSecondsLeft';
import { AgreementText, addressOf } from '@/components/web/AgreementText';
import { t } from '@/i18n/I18nManager';
import { Images } from '@/shell/base/Images';
import { NeededRecord } from '@/shell/base/NeededRecord';
import { colors, textStyles } from '@/shell/base/theme';

const READING_TIME = 5000;

/** The terms of a registration. The driver can agree to them only when he has had time to read them. */
export const RegisterAgreementModal = observer(({ callBack }: { callBack: (hasAgreed: boolean) => void }) => {
  const [readAt, setReadAt] = useState(0);
  const second = useSecondsLeft(readAt);
  const [address] = useState(() => {
    const apply = () => setReadAt(Date.now() + READING_TIME);
    return new NeededRecord(() => addressOf('registrationAgreement'), { apply });
  });
  useEffect(() => address.load(), [address]);

  const { missing, value: url } = address;
  const title = t('register.registrationAgreement' /* 注册协议 */);
  const agreeText =
    second > 0
      ? t('register.readAndAgreeWithTime' /* 我已阅读协议并同意{{second}}s */, { second })
      : t('register.readAndAgree' /* 我已阅读协议并同意 */);
  return (
    <View style={styles.box}>
      <Picture source={Images.common.register_icon} style={styles.icon} />
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <View style={styles.page}>
        <AgreementText title={title} url={url} missing={missing} />
      </View>
      <ButtonFace
        text={missing ? t('components.reg_31' /* 我已阅读协议并同意5s */) : agreeText}
        type="main"
        style={styles.agree}
        disable={Boolean(missing) || second > 0}
        onPress={() => callBack(true)}
      />
      <OnceTouch style={styles.disagree} onPress={() => callBack(false)}>
        <Text style={styles.disagreeText}>{t('register.disagree' /* 不同意 */)}</Text>
      </OnceTouch>
    </View>
  );
});

const styles = StyleSheet.create({
  box: { flex: 1, alignItems: 'center' },
  icon: {
    width: px2dp(64),
    height: px2dp(64),
    marginTop: -px2dp(32),
    borderRadius: px2dp(32),
    backgroundColor: colors.white,
  },
  title: { ...textStyles.heading, marginVertical: space.s },
  page: { flex: 1, width: px2dp(300) },
  agree: { minWidth: px2dp(190), marginTop: space.m },
  disagree: { minHeight: 44, justifyContent: 'center', paddingHorizontal: space.xl },
  disagreeText: textStyles.label,
});

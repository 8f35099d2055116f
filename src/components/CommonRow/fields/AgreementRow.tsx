import { px2sp, RowTouch, space } from 'orvik-app-basic-module';
import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { t } from '@/i18n/I18nManager';
import type { HelpCenterEnum } from '@/model/api';
import testIds from '@/model/testIds.json';
import { Actions } from '@/shell/base/Actions';
import { colors, textStyles } from '@/shell/base/theme';
import { Tick } from './Tick';

export interface AgreementRowProps {
  /** The words before the agreement's title. */
  agreementTips?: string;
  /** The agreement's title; it gets its brackets unless it has them. */
  agreementContent?: string;
  /** The words after the last title. */
  agreementEnd?: string;
  /** The agreement's page in the help centre. */
  TypeId: HelpCenterEnum;
  showPrivacyProtocol?: boolean;
  /** Called for every change of the tick. At first the box is not ticked. */
  callBack?: (hasAgreed: boolean) => void;
  style?: StyleProp<ViewStyle>;
}

/** The line above a form's button with which the driver agrees to its terms. */
export function AgreementRow({
  agreementTips = '',
  agreementContent = '',
  agreementEnd = t('login.term' /* 条款 */),
  TypeId,
  showPrivacyProtocol,
  callBack,
  style,
}: AgreementRowProps) {
  const [hasAgreed, setAgreed] = useState(false);
  const toggle = () => {
    setAgreed(!hasAgreed);
    callBack?.(!hasAgreed);
  };
  const title = agreementContent.startsWith('《') ? agreementContent : `《${agreementContent}》`;
  return (
    <RowTouch style={[styles.row, style]}>
      <Tick
        role="checkbox"
        label={agreementTips}
        isTicked={hasAgreed}
        onPress={toggle}
        testID={testIds.TestRegister.registerAgreeCheckButton}
      />
      <Text style={styles.text}>
        <Text style={styles.tips}>{agreementTips}</Text>
        <Link title={title} TypeId={TypeId} testID={testIds.TestRegister.registerAgreeSeeButton} />
        {showPrivacyProtocol && (
          <>
            {t('components.agr_54' /* 与 */)}
            <Link title={t('login.privacyAgreement' /* 《用户隐私协议》 */)} TypeId="privacyProtocol" />
          </>
        )}
        {agreementEnd}
      </Text>
    </RowTouch>
  );
}

const Link = ({ title, TypeId, testID }: { title: string; TypeId: HelpCenterEnum; testID?: string }) => (
  <Text role="link" style={styles.link} onPress={() => Actions.push('ComAgreement', { TypeId })} testID={testID}>
    {title}
  </Text>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.xs,
    paddingRight: space.l,
    paddingBottom: space.s,
  },
  text: { ...textStyles.label, flex: 1, lineHeight: px2sp(22) },
  // The touch area of a link in the next line reaches over these words. In a browser it would get their taps.
  tips: { zIndex: 1 },
  // A line of text is too low to be hit.
  link: { paddingVertical: space.l, color: colors.themeText },
});

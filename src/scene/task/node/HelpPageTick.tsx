import { Toast } from 'orvik-app-basic-module';
import { TickRow } from '@/components/TickRow';
import { afterReading, type DocumentTickProps, TickStatus, toggled } from '@/components/waybill/documentTick';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { settings } from '@/shell/settings/settings';

const pages = {
  driverStatement: {
    title: 'LoadingModal.AgreementOwnerStatement.row107' /* 《车主申明》 */,
    readFirst: 'isForceReadAgreement',
    unread: 'appDriverHint:toast.pleaseReadCarOwnerDeclaration' /* 请先阅读车主申明！ */,
  },
  safetyNotice: {
    title: 'LoadingModal.AgreementSafetyNotice.row107' /* 《安全告知书》 */,
    readFirst: 'IsReadSafetyNotice',
    unread: 'appDriverHint:toast.pleaseReadSafetyNotice' /* 请先阅读安全告知书！ */,
  },
} as const;

/** The tick for the owner's statement or the safety notice, which are pages of the help centre. */
export function HelpPageTick({
  TypeId,
  status,
  onChange,
  callBack,
}: DocumentTickProps & { TypeId: keyof typeof pages }) {
  const { title, readFirst, unread } = pages[TypeId];
  const tick = () => {
    if (settings[readFirst] && status === TickStatus.untouched) Toast.fail(t(unread));
    else onChange(toggled(status));
  };
  const open = () => {
    onChange(afterReading(status));
    callBack?.(false);
    Actions.push('ComAgreement', { TypeId, callBack: () => callBack?.(true) });
  };
  const agree = t('LoadingModal.AgreementOwnerStatement.row105' /* 同意 */);
  return (
    <TickRow
      label={agree + t(title)}
      isTicked={status === TickStatus.ticked}
      onTick={tick}
      link={{ title: t(title), open }}
    >
      {agree}
    </TickRow>
  );
}

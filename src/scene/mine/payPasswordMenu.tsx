import { ChoicePanel } from '@/components/ChoicePanel';
import { t } from '@/i18n/I18nManager';
import { ModalEnum, type PemoModalConfig } from '@/shell/modals/PemoModal';
import { jump2ResetPwd, jump2UpdatePwd } from '@/stores/wallet/steps';

/** Offers to change the pay password, or to reset it. */
export function payPasswordMenu(close: () => void): PemoModalConfig {
  const title = t('mine.payPassSetting' /* 支付密码设置 */);
  const choice = (text: string, step?: () => unknown) => ({
    text,
    onPress() {
      close();
      step?.();
    },
  });
  const choices = [
    choice(t('mine.modifyPassword' /* 修改密码 */), jump2UpdatePwd),
    choice(t('mine.resetPwd' /* 找回密码 */), jump2ResetPwd),
  ];
  return {
    type: ModalEnum.Custom,
    title,
    modalStyle: { backgroundColor: 'transparent' },
    content: <ChoicePanel title={title} choices={choices} cancel={choice(t('mine.cancel' /* 取消 */))} />,
  };
}

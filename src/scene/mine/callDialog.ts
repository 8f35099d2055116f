import { t } from '@/i18n/I18nManager';
import { nativeCall } from '@/shell/helpers/contact';
import type { PemoModalConfig } from '@/shell/modals/PemoModal';

/** Shows one of the operator's numbers, and offers to dial it. */
export const callDialog = (title: string, phone: string): PemoModalConfig => ({
  title,
  content: phone,
  submitText: t('mine.dial' /* 拨打 */),
  cancelText: t('mine.cancel' /* 取消 */),
  onSubmit: () => void nativeCall(phone),
});

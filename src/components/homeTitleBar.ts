import { t } from '@/i18n/I18nManager';
import { Images } from '@/shell/base/Images';
import { requireLogin } from '@/shell/helpers/requireLogin';
import { MessageStore } from '@/stores/message/MessageStore';
import type { TitleBarProps } from './TitleBar';
import { UITemplateManager } from './UITemplateManager';

/** The bar of a home tab, with the way to the messages. An observer that calls it follows the red dot. */
export const homeTitleBar = (): TitleBarProps => ({
  showGoBack: false,
  isShowGradient: true,
  rightIcon: Images.icon_my_info,
  rightIconLabel: t('labels.messages' /* 消息 */),
  badge: MessageStore.isShowBadge,
  onRight: clickMessage,
});

export function clickMessage() {
  if (requireLogin()) UITemplateManager.getUITemplate().skipMessage();
}

import { Failure } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { withTimeout } from '@/utils/withTimeout';
import { AppEventEmitter } from './events';

/** In ms. After this the driver may pay unchecked: the price that he has read is at least not known to be wrong. */
const PATIENCE = 5000;

/** Whether the platform's price now differs from the one that the driver has agreed to. Ask this before he pays. */
export const hasPriceChanged = (ask: () => Promise<boolean>) =>
  withTimeout(ask(), PATIENCE, 'The price does not come.').catch(() => false);

/** Call it in place of sending anything, over a page that shows the new price. */
export function sayPriceChanged() {
  AppEventEmitter.emit('priceChanged');
  return new Failure('refused').tell(t('labels.planChanged' /* 内容已变更，请核对后再操作 */));
}

import { t } from '@/i18n/I18nManager';
import { HandCarAuthStore } from '@/stores/certification/vehicles';
import { CertifiedList } from './CertifiedList';

export default class HandCarAuthList extends CertifiedList {
  protected readonly summary = HandCarAuthStore;
  protected readonly form = 'handCar';

  renderView() {
    return this.renderList({ title: t('mine.han_139' /* 挂车认证 */) });
  }
}

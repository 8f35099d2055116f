import { t } from '@/i18n/I18nManager';
import type { DefCarItem } from '@/model/api';
import type { SceneProps } from '@/shell/base/scenes';
import { checkLoad, DefaultChoice } from './DefaultChoice';

export default class DefaultHandCarSet extends DefaultChoice<SceneProps<'DefaultHandCarSet'>> {
  protected readonly title = t('mine.def_87' /* 设置关联挂车 */);
  protected readonly isHead = false;

  protected choose(trailer: DefCarItem) {
    if (!checkLoad(trailer)) return;
    // Closed first, because the page below shows that `callBack` is still running.
    this.close();
    this.props.callBack(trailer);
  }
}

import { t } from '@/i18n/I18nManager';
import type { DefCarItem } from '@/model/api';
import { BasePage } from '@/shell/base/BasePage';
import type { SceneProps } from '@/shell/base/scenes';
import { checkLoad, DefaultChoice } from './DefaultChoice';

export default class DefaultHandCarSet extends BasePage<SceneProps<'DefaultHandCarSet'>> {
  renderView() {
    const { driverPhone } = this.props;
    return (
      <DefaultChoice
        title={t('mine.def_87' /* 设置关联挂车 */)}
        driverPhone={driverPhone}
        isHead={false}
        onChoose={this.choose}
      />
    );
  }

  private readonly choose = (trailer: DefCarItem) => {
    if (!checkLoad(trailer)) return;
    this.props.callBack(trailer);
    this.close();
  };
}

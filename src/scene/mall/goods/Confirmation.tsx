import { Picture, px2dp } from 'orvik-app-basic-module';
import { StyleSheet } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import type { SceneProps } from '@/shell/base/scenes';
import { colors } from '@/shell/base/theme';

export default class Confirmation extends BasePage<SceneProps<'Confirmation'>> {
  private readonly showOrder = () => Actions.replace('OrderDetail', { integralOrderId: this.props.id });

  override renderView() {
    return (
      <Page
        titleBar={{ title: t('Confirmation.row16' /* 下单成功 */) }}
        background={colors.white}
        bottom={<SubmitButton text={t('Confirmation.row25' /* 查看订单 */)} onClick={this.showOrder} />}
      >
        <Picture source={Images.shop.confirmation_icon} style={styles.picture} aria-hidden />
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  picture: { alignSelf: 'center', width: px2dp(200), height: px2dp(200), marginVertical: px2dp(48) },
});

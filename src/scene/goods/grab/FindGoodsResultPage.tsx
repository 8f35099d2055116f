import { Picture, px2dp, space, Toast } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { AppEventEmitter } from '@/shell/base/events';
import { Images } from '@/shell/base/Images';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { settings } from '@/shell/settings/settings';
import { goHomeKeepingForms } from '@/stores/certification/interruptedForms';
import { PickerDataStore } from '@/stores/certification/PickerDataStore';

/** Shows the result of a grab. Only one failure leads here: a tractor without the trailer that it must have. */
export default class FindGoodsResultPage extends BasePage<SceneProps<'FindGoodsResultPage'>> {
  /** The pages of the grab lie below this one, and the driver needs them no more. */
  override readonly onBack = goHomeKeepingForms;

  private readonly toTasks = () => {
    this.onBack();
    AppEventEmitter.emit('checkTab');
  };

  private readonly toTrailers = async () => {
    if (!settings.guaCheAuthIsOpen)
      return Toast.fail(
        t('appDriverHint:toast.noHandcarLimit' /* 温馨提示：您当前无挂车认证权限，请联系平台客服开… */),
      );
    this.onBack();
    if (await PickerDataStore.getCarDictionaryData()) Actions.push('handCar');
  };

  override renderView() {
    const isSuccess = this.props.grabOrdersResult;
    const title = t(isSuccess ? 'receipt.fin_58_1' /* 抢单成功 */ : 'receipt.fin_58_2' /* 抢单失败 */);
    const button = (
      <ButtonRow>
        <BottomButton
          type="main"
          text={t(isSuccess ? 'receipt.fin_59_1' /* 前往任务界面 */ : 'receipt.fin_59_2' /* 前往挂车认证界面 */)}
          onClick={isSuccess ? this.toTasks : this.toTrailers}
        />
      </ButtonRow>
    );
    return (
      <Page titleBar={{ title }} background={colors.white} bottom={button}>
        <View style={styles.result}>
          <Picture
            source={isSuccess ? Images.grabOrdersSucess : Images.grabOrdersFail}
            style={styles.picture}
            resizeMode="contain"
          />
          <Text style={[textStyles.heading, { color: isSuccess ? colors.themeText : colors.warning }]}>{title}!</Text>
        </View>
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  result: { alignItems: 'center', rowGap: space.xl, paddingTop: px2dp(80) },
  picture: { width: px2dp(160), height: px2dp(130) },
});

import { Picture, px2dp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { balanced, colors, textStyles } from '@/shell/base/theme';

const goHome = () => Actions.popTo('MainScreen');

/** A card waits for the operator's review. */
export default class CardExaminingPage extends BasePage {
  override renderView() {
    return (
      <Page
        titleBar={{ onBack: goHome }}
        background={colors.white}
        bottom={<SubmitButton text={t('pay.bal_49' /* 确定 */)} onClick={goHome} />}
      >
        <View style={styles.notice}>
          <Picture source={Images.under_review} style={styles.picture} />
          <Text style={styles.status}>{t('pay.car_18' /* 审核中 */)}</Text>
          <Text style={styles.hint}>{t('pay.car_19' /* 已提交后台审核，预计需要两个工作日 */)}</Text>
          <Text style={styles.hint}>{t('pay.car_20' /* 请返回银行卡列表查看审核结果。 */)}</Text>
        </View>
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', rowGap: space.s, paddingHorizontal: space.l, paddingVertical: px2dp(40) },
  picture: { width: px2dp(80), height: px2dp(80) },
  status: { ...textStyles.heading, marginVertical: space.m },
  hint: { ...textStyles.label, ...balanced, textAlign: 'center' },
});

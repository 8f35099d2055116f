import { action, observableRef } from 'mobx';
import { OutlinedButton, px2dp, space } from 'orvik-app-basic-module';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Page } from '@/components/Page';
import { barOnTheme } from '@/components/TitleBar';
import { t } from '@/i18n/I18nManager';
import { stationStyles } from '@/scene/oil/stations/stationParts';
import { colors, textStyles } from '@/shell/base/theme';
import { OilCardChooserRow } from './CardChooser';
import { PaymentCode } from './PaymentCode';
import { RefuelingPage } from './RefuelingPage';

/** Shows the code that the station scans. */
export default class PaymentCodeRefueling extends RefuelingPage {
  @observableRef private accessor code: PaymentCode | undefined;

  override fetchData() {
    this.getPaymentCode();
  }

  override clearData() {
    this.forgetOrder();
  }

  override renderView() {
    const { itemData, selectFuel } = this.props;
    const { code } = this;
    return (
      <Page titleBar={{ title: t('mine.pay_64' /* 付款码加油 */), ...barOnTheme }} background={colors.theme}>
        <View style={stationStyles.card}>
          <Text style={styles.station}>{itemData.stationName}</Text>
          <Text style={styles.fuel}>{selectFuel.fuel_name}</Text>
        </View>
        <View style={stationStyles.card}>
          <View style={styles.place}>
            {code?.picture ? (
              <Image
                source={{ uri: code.picture }}
                style={styles.picture}
                resizeMode="contain"
                aria-label={t('labels.paymentCode' /* 付款码 */)}
                onError={() => code.drop()}
              />
            ) : (
              code?.isAsking === false && (
                <OutlinedButton
                  text={t('labels.newPaymentCode' /* 重新获取付款码 */)}
                  onPress={() => this.getPaymentCode()}
                />
              )
            )}
          </View>
          <View style={styles.divider} />
          <OilCardChooserRow card={this.card} onPick={(card) => this.getPaymentCode(card)} />
        </View>
      </Page>
    );
  }

  protected forgetOrder() {
    this.code?.drop();
  }

  @action private getPaymentCode(card = this.card) {
    this.forgetOrder();
    this.setCard(card);
    this.code = new PaymentCode(this.order, () => this.isVisible);
  }
}

const picture = { width: px2dp(240), height: px2dp(240) };

const styles = StyleSheet.create({
  station: { ...textStyles.heading, textAlign: 'center' },
  fuel: { ...textStyles.body, textAlign: 'center' },
  picture,
  place: { ...picture, alignSelf: 'center', alignItems: 'center', justifyContent: 'center', marginVertical: space.l },
  divider: { height: 1, backgroundColor: colors.line },
});

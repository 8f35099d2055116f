import { action, observableRef } from 'mobx';
import { BOUNCE_TIME, Toast } from 'orvik-app-basic-module';
import { Text, View } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Chips } from '@/components/Chips';
import { Page } from '@/components/Page';
import { Sheet } from '@/components/Sheet';
import { t } from '@/i18n/I18nManager';
import type { StationFuelItem } from '@/model/api';
import { getFuel } from '@/scene/oil/fuels';
import { getOwnCards } from '@/scene/oil/ownCards';
import { fuelsNow } from '@/scene/oil/stationPrices';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { inBackground } from '@/shell/base/background';
import { RequestRunner } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import { textStyles } from '@/shell/base/theme';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { captioned, numberIs } from '@/utils/values';
import { PlateSheet } from './PlateSheet';
import { Discount, FuelButton, PriceLines, StationHead, stationStyles, Tag } from './stationParts';

/** The `channel` of stations that scan a payment code. At all others the driver pays with his card and its password. */
const PAYMENT_CODE = '0';

/** A station with the prices of one of its fuels, and the way to the pump. */
export default class OilStationDetail extends BasePage<SceneProps<'OilStationDetail'>> {
  @observableRef private accessor fuels = this.props.itemData.fuels ?? [];
  @observableRef private accessor fuel = getFuel(this.fuels, this.props.fuelName) ?? this.fuels[0];
  private readonly runner = new RequestRunner();

  override initData() {
    this.reloadOn(['priceChanged', 'foreground'], () =>
      inBackground(
        fuelsNow(this.props.itemData, this.fuel?.fuel_name).catch(() => undefined),
        action((fuels) => {
          if (!fuels) return;
          this.fuels = fuels;
          this.fuel = fuels.find(({ fuel_no }) => String(fuel_no) === String(this.fuel?.fuel_no));
        }),
      ),
    );
  }

  override renderView() {
    const { fuel } = this;
    const { itemData: station } = this.props;
    const state =
      t('Oil.osd_129_1' /* 油站状态： */) +
      t(numberIs(station.isStop, 0) ? 'Oil.osd_129_2' /* 开启 */ : 'Oil.osd_129_3' /* 关闭 */);
    return (
      <Page
        titleBar={{ title: t('mine.oil_112' /* 油站详情 */), isShowGradient: true }}
        bottom={
          <SubmitButton
            text={t('mine.oil_162' /* 立即加油 */)}
            runner={this.runner}
            onClick={this.askForPlate}
            onceTouchTime={BOUNCE_TIME}
          />
        }
      >
        <View style={stationStyles.card}>
          <StationHead station={station} />
          <Text style={textStyles.label}>
            {`${state}  ${captioned(t('Oil.osd_129_4' /* 营业时间： */), station.open_time)}`}
          </Text>
          {station.h_ids?.length > 0 && (
            <View style={stationStyles.wrapping}>
              {[...new Set(station.h_ids)].map((text) => (
                <Tag key={text} text={text} />
              ))}
            </View>
          )}
        </View>
        <View style={stationStyles.card}>
          <Text style={textStyles.title}>{t('Oil.osd_145_1' /* 价格 */)}</Text>
          <View style={stationStyles.row}>
            <FuelButton fuel={fuel} onPress={this.offerFuels} />
            <PriceLines fuel={fuel} price={fuel?.fmt_price_after_rate} unit={t('mine.oil_151' /* 元/升 活动价 */)}>
              <Discount fuel={fuel} />
            </PriceLines>
          </View>
        </View>
      </Page>
    );
  }

  private readonly offerFuels = () => {
    if (!this.fuel) return tellOfNoFuel();
    const choose = action((position: number) => {
      this.fuel = this.fuels[position];
      this.hideModal();
    });
    const chips = this.fuels.map(({ fuel_name }, position) => ({ title: fuel_name, value: position }));
    this.showModal({
      type: ModalEnum.Sheet,
      content: (
        <Sheet title={t('labels.chooseFuel' /* 选择油品 */)} height={330}>
          <Chips chips={chips} selected={this.fuels.indexOf(this.fuel)} onSelect={choose} />
        </Sheet>
      ),
    });
  };

  private readonly askForPlate = () => {
    const { fuel } = this;
    if (!fuel) return tellOfNoFuel();
    this.showModal({ type: ModalEnum.Sheet, content: <PlateSheet onPick={(plate) => this.refuel(fuel, plate)} /> });
  };

  private refuel(selectFuel: StationFuelItem, carNumber: string) {
    const { itemData } = this.props;
    const scene = itemData.channel === PAYMENT_CODE ? 'PaymentCodeRefueling' : 'CoBrandedCardRefueling';
    this.hideModal();
    void this.runner.run(() => ({
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: () => getOwnCards(1),
      isWanted: () => this.isVisible,
      dealResponse(cards) {
        const defaultOilCard = cards?.items?.[0];
        if (defaultOilCard) Actions.push(scene, { itemData, selectFuel, carNumber, defaultOilCard });
        else Toast.fail(t('appDriverHint:toast.stores80' /* 您还没有开通油卡，请开通后再试! */));
      },
    }));
  }
}

const tellOfNoFuel = () => Toast.fail(t('labels.noFuelHere' /* 该油站暂无油品 */));

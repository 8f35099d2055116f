import { observer } from 'mobx-react-lite';
import { px2dp, space, Toast, useScreenWidth } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { ReadingVeil } from '@/components/CommonRow/fields/PictureTile';
import { InfoRows } from '@/components/InfoRows';
import { Page } from '@/components/Page';
import { UploadImageView } from '@/components/photos/UploadImageView';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import type { RequestPair } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import { colors } from '@/shell/base/theme';
import { BankCardOcrStore } from './BankCardOcrStore';

/** Shows what is read from the photo of a bank card, before it goes into a form. */
export default class BankCardOcr extends BasePage<SceneProps<'BankCardOcr'>> {
  private readonly scan = new BankCardOcrStore();

  override fetchData() {
    this.scan.setBankImage(this.props.imageId);
  }

  override renderView() {
    const { card_number, bank_name } = this.scan;
    return (
      <Page
        titleBar={{ title: t('labels.scanCard' /* 扫描银行卡 */) }}
        background={colors.white}
        bottom={<SubmitButton text={t('pay.bal_94' /* 下一步 */)} request={this.handOver} />}
      >
        <CardPhoto scan={this.scan} />
        <View style={styles.reading}>
          <InfoRows
            rows={[
              { title: t('stores.ope_86' /* 银行卡号 */), value: card_number.replace(/.{4}(?=.)/g, '$& ') },
              { title: t('stores.ope_109' /* 银行名称 */), value: bank_name },
            ]}
          />
        </View>
      </Page>
    );
  }

  /** If the photo is still being read, the button waits for the result. */
  private readonly handOver = (): RequestPair<Awaited<ReturnType<BankCardOcrStore['getCard']>>> => ({
    requestPromise: () => this.scan.getCard(),
    isWanted: this.isOpen,
    dealResponse: (card) => {
      if (!card) return Toast.fail(t('appDriverHint:toast.BankCardOcr_row77' /* 请先扫描银行卡 */));
      this.props.callBack(card.card_number, card.bank_name);
      this.close();
    },
  });
}

const CardPhoto = observer(({ scan }: { scan: BankCardOcrStore }) => {
  const width = useScreenWidth() - 50;
  return (
    <View style={styles.photo}>
      {scan.chooseImageDataSource.map(({ alias, ...slot }) => (
        <UploadImageView
          key={alias}
          {...slot}
          imgStyle={[styles.card, { width, height: (width * 541) / 984 }]}
          deleteImageStyle={styles.deletion}
          veil={scan.isReading && <ReadingVeil />}
          callback={(url) => scan.setUrl({ alias, url })}
        />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  photo: { alignItems: 'center', paddingTop: px2dp(42) },
  card: { backgroundColor: colors.white },
  deletion: { top: px2dp(-12), right: 0 },
  reading: { padding: space.xl },
});

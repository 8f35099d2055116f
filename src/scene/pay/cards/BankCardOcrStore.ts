import { action, computed, observable, observableRef } from 'mobx';
import { Failure } from 'orvik-app-basic-module';
import { CameraMantleType } from '@/model/files';
import { getNormalImageUrl } from '@/net/fileLinks';
import { Images } from '@/shell/base/Images';
import type { OcrFields } from '@/stores/certification/OcrManager';
import { recognisers } from '@/stores/certification/recognisers';

const SLOT = 'Bank';

/** One scan of a bank card: its photo, and what was read from it. The screen of the scan makes it. */
export class BankCardOcrStore {
  @observable accessor card_number = '';
  @observable accessor bank_name = '';
  /** The photo's file id or address. */
  @observable accessor bank_url = '';
  @observableRef private accessor reading: Promise<void> | undefined;

  get isReading() {
    return this.reading !== undefined;
  }

  /** The photo's slot, with the props of `UploadImageView`. */
  @computed get chooseImageDataSource() {
    return [
      {
        alias: SLOT,
        imageUrl: this.bank_url && getNormalImageUrl(this.bank_url),
        placeHolderImage: Images.newdriver.bank_default,
        cameraMantleType: CameraMantleType.BankCard,
      },
    ];
  }

  /** Shows a photo and has it read. Until the result comes, the card number of the photo before stays. */
  @action setBankImage(url: string) {
    if (!url) return this.cleanData();
    this.bank_url = url;
    const reading: Promise<void> = recognisers
      .Bank(getNormalImageUrl(url))
      .catch(Failure.tell)
      .then((card) => {
        if (this.reading === reading) this.setBankData(card);
      });
    this.reading = reading;
  }

  setUrl({ alias, url }: { alias: string; url: string }) {
    if (alias === SLOT) this.setBankImage(url);
  }

  /** Waits until the shown photo has been read, and gives its card; nothing if it could not be read. */
  async getCard() {
    while (this.reading) await this.reading;
    const { card_number, bank_name } = this;
    return card_number ? { card_number, bank_name } : undefined;
  }

  @action cleanData() {
    this.bank_url = '';
    this.setBankData(undefined);
  }

  @action private setBankData(card: OcrFields<'Bank'> | undefined) {
    this.reading = undefined;
    this.card_number = card?.card_number ?? '';
    this.bank_name = card?.bank_name ?? '';
  }
}

import { action, observable, observableRef } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { Transfer } from '@/platform/updater';

/** A download from which nothing has come for so long is given up. */
const LONGEST_SILENCE = 30_000;

export interface Offer {
  /** What it brings. */
  des?: string;
  /** The driver can't go on without it. */
  force: boolean;
  /** Why it cannot be installed, when that is known beforehand. */
  fault?: Error;
  install(transfer: Transfer): Promise<void>;
}

/** The way of one kind of update from its offer to its installation. */
export class Update {
  @observableRef accessor offer: Offer | undefined;
  @observable accessor isUpdating = false;
  /** In percent. */
  @observable accessor downProgress = 0;
  private isAwaited = false;
  private canBePutOff = false;

  @action propose(offer: Offer) {
    this.offer = { ...offer, force: offer.force && !this.canBePutOff };
  }

  /** A download that has begun goes on. */
  @action close() {
    this.offer = undefined;
    this.isAwaited = false;
  }

  /** However it ends, the driver can try again. A forced offer stays until the new version runs. */
  async install() {
    const { offer } = this;
    if (!offer || this.isUpdating) return;
    const download = new AbortController();
    let silence: ReturnType<typeof setTimeout> | undefined;
    const onProgress = (share: number) => {
      clearTimeout(silence);
      silence = setTimeout(() => {
        download.abort();
        this.letGo();
      }, LONGEST_SILENCE);
      this.setProgress(true, Math.min(share, 1) * 100);
    };
    onProgress(0);
    this.isAwaited = true;
    try {
      await offer.install({ onProgress, signal: download.signal, isAwaited: () => this.isAwaited });
      if (!this.offer?.force) this.close();
    } catch (reason) {
      Toast.fail(t('labels.updateFailed' /* 更新失败，请检查网络和手机存储空间后重试 */));
      Failure.of(reason);
    } finally {
      clearTimeout(silence);
      this.setProgress(false, 0);
      this.letGo();
    }
  }

  /** What can't be installed must not keep the driver from his work: until the next start he may put it off. */
  private letGo() {
    this.canBePutOff = true;
    if (this.offer) this.propose(this.offer);
  }

  @action private setProgress(isUpdating: boolean, percent: number) {
    this.isUpdating = isUpdating;
    this.downProgress = percent;
  }
}

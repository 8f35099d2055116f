import { action, computed, observable, observableRef } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { OrderReceivStatusEnum, ShopType, UserInfo } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { getImageUrl } from '@/net/fileLinks';
import { AuthApi } from '@/net/services';
import { Push } from '@/platform/push';
import { StorageUtil } from '@/platform/StorageUtil';
import { Actions } from '@/shell/base/Actions';
import { awaitCode } from '@/shell/base/awaitCode';
import { inBackground, RecordLoader } from '@/shell/base/background';
import { Images } from '@/shell/base/Images';
import { finishOrFail, RequestRunner } from '@/shell/base/RequestRunner';
import { session } from '@/shell/base/session';
import { AuthStateStore } from '@/stores/certification/certification';
import { storedUser } from './storedUser';

/** What the client knows of a user before the platform has told: nobody is logged in. */
const nobody: Partial<UserInfo> = { accountType: 'none' };

/** Who is logged in, as the platform's record says, and how he logs out. */
export class CurrentUser {
  /** The account's phone number; it stays after a log-out, for the next login. */
  @observable accessor mobile = '';
  @observableRef accessor userInfo: Partial<UserInfo> = nobody;
  /** A file id of the platform or a picture of this phone. */
  @observable accessor headUrl = '';
  @observable accessor shopType: ShopType = 'NONE';
  /** The phone number of the last session since the start. The stored one may come from another browser tab. */
  former = '';
  /** True from a login until the driver has closed the notice of expired papers. Otherwise these are not asked for. */
  isLogin = false;

  readonly userLoader = new RecordLoader(
    () => AuthApi.getAccountService().getUserInfo(),
    (record) => {
      this.keepUser(record);
      this.followNumber();
      session.load(record);
    },
    { isUsable: Boolean },
  );
  private readonly shopLoader = new RecordLoader(
    () => AuthApi.getLoginService().getMallSet(),
    (shopType) => {
      if (shopType) this.setShopType(shopType);
    },
  );

  @computed get isDriverTeam() {
    return Boolean(this.userInfo.isDriverTeam);
  }

  @computed get isShowShop() {
    return AuthStateStore.isCanSeeFindGoods && (this.shopType === 'IntegralMall' || this.shopType === 'OldMall');
  }

  @computed get getHeadUrl() {
    return this.headUrl ? { uri: getImageUrl('Normal', this.headUrl) } : Images.icon_my_defautp;
  }

  /** Loads the driver's record: the stored one while it is fresh, unless a new one is forced. Says whether it came. */
  async getUserInfo({ isForceReq = false } = {}) {
    const { current } = session;
    const stored = isForceReq ? undefined : await storedUser.read();
    if (current !== session.current) return false;
    // An old record is shown, too: a driver without network must not seem logged out.
    if (stored) this.applyUser(stored.record);
    if (!stored?.isFresh) return this.userLoader.load();
    session.load(stored.record);
    return true;
  }

  /**
   * Shows and stores a user record: the platform's, or one with a change that the platform has accepted. An old stored
   * record would undo that change.
   */
  keepUser(record: Partial<UserInfo>) {
    this.userLoader.ignorePendingAnswer();
    storedUser.save(record);
    this.applyUser(record);
  }

  getMallSet() {
    void this.shopLoader.load();
  }

  setOrderReceivStatus(orderReceivStatus: OrderReceivStatusEnum) {
    this.keepUser({ ...this.userInfo, orderReceivStatus });
  }

  /** Makes a picture the account's head picture. It is shown at once, and removed if the platform does not take it. */
  async uploadHead(imagePath: string, fileName?: string) {
    this.setHeadUrl(imagePath);
    try {
      await this.sendHead(imagePath, fileName);
    } finally {
      if (this.headUrl === imagePath) this.setHeadUrl(this.userInfo.headPicture || '');
    }
  }

  private async sendHead(imagePath: string, fileName?: string) {
    const { ImageFileUtil } = await awaitCode(import('@/shell/files/ImageFileUtil'));
    const upload = { imagePath, fileName, photoScope: 'headPic', isCancelToastTip: true } as const;
    const headPicture = await ImageFileUtil.uploadFile(upload);
    if (!headPicture) return;
    const accounts = AuthApi.getAccountService();
    const finish = () => {
      this.keepUser({ ...this.userInfo, headPicture });
      Toast.success(t('components.log_467' /* 头像修改成功 */));
    };
    await new RequestRunner().run(() => ({
      loading: t('appDriverHint:toast.uploading' /* 正在上传... */),
      requestPromise: () => accounts.updateAccountHeadPicture({ id: this.userInfo.accountId ?? '', headPicture }),
      dealResponse: finish,
      async dealNoAnswer() {
        finishOrFail((await accounts.getUserInfo())?.headPicture === headPicture, finish);
      },
    }));
  }

  /** Logs the driver out at once, even if the platform does not get the request. */
  loginOut() {
    inBackground(AuthApi.getLoginService().loginOut(), () => {});
    this.clearData();
    Actions.reset('LoginScreen');
  }

  /** Forgets the driver; this phone gets his notifications no longer. The caller says which screen follows. */
  clearData() {
    Push.deleteAlias();
    session.leave();
  }

  @action setMobile(mobile: string) {
    this.mobile = mobile;
  }

  @action setHeadUrl(url: string) {
    this.headUrl = url;
  }

  @action reset(token = '') {
    void storedUser.remove(token);
    this.userInfo = nobody;
    this.headUrl = '';
  }

  /** The operator may change the driver's phone number. The push service and the next start then need the new one. */
  private followNumber() {
    const { mobile } = this;
    if (!session.isOpen || !mobile || mobile === this.former) return;
    this.former = mobile;
    void StorageUtil.saveStringData(StorageKeys.PHONE_KEY, mobile);
    Push.setAlias(mobile);
  }

  @action private setShopType(shopType: ShopType) {
    this.shopType = shopType;
  }

  @action private applyUser(record: Partial<UserInfo>) {
    this.userInfo = record;
    this.headUrl = record.headPicture || '';
    this.mobile = record.accountName || '';
  }
}

export const LoginStore = new CurrentUser();

AuthStateStore.follow(LoginStore);
session.register({
  open() {
    LoginStore.former = LoginStore.mobile;
  },
  reset: (token) => LoginStore.reset(token),
});

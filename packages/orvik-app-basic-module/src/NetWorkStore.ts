import { action, observable } from 'mobx';
import { Toast } from './Toast';
import { AppBasicModule } from './texts';
import { throttle } from './throttle';

const TIP_INTERVAL = 5000;

/** Whether the phone is online, and the two messages about it. */
class NetWorkState {
  @observable accessor isConnected = true;

  readonly tipsNoNetWork = throttle(TIP_INTERVAL, (force = false) => {
    if (force || !this.isConnected) Toast.plain(AppBasicModule.appData.networkNotConnected ?? '');
  });

  readonly tipsBadNetWork = throttle(TIP_INTERVAL, () => {
    Toast.plain(AppBasicModule.appData.networkNotSmooth ?? '');
  });

  @action updateConnectStatus(isConnected: boolean) {
    if (!isConnected) this.tipsNoNetWork(true);
    this.isConnected = isConnected;
  }

  @action cleanData() {
    this.isConnected = true;
  }
}

export const NetWorkStore = new NetWorkState();

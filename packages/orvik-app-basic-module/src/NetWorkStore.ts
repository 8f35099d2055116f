import { action, observable } from 'mobx';
import { Toast } from './Toast';
import { AppBasicModule } from './texts';
import { throttle } from './throttle';

/** In seconds. A tip is not repeated while it is still shown. */
const TIP_TIME = 5;

/** Whether the phone is online, and the two messages about it. */
class NetWorkState {
  @observable accessor isConnected = true;

  readonly tipsNoNetWork = throttle(TIP_TIME * 1000, (force = false) => {
    if (force || !this.isConnected) Toast.plain(AppBasicModule.appData.networkNotConnected ?? '', TIP_TIME);
  });

  readonly tipsBadNetWork = throttle(TIP_TIME * 1000, () => {
    Toast.plain(AppBasicModule.appData.networkNotSmooth ?? '', TIP_TIME);
  });

  @action updateConnectStatus(isConnected: boolean) {
    if (!isConnected) this.tipsNoNetWork(true);
    this.isConnected = isConnected;
  }
}

export const NetWorkStore = new NetWorkState();

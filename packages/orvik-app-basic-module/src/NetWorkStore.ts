import { action, observable } from 'mobx';
import { Toast } from './Toast';
import { AppBasicModule } from './texts';
import { throttle } from './throttle';

/** In seconds. A tip is not repeated while it is still shown. */
const TIP_TIME = 5;

function tip(text = '') {
  Toast.plain(text, TIP_TIME);
  return text;
}

/** Whether the phone is online, and the two messages about it. Each gives what the driver now reads. */
class NetWorkState {
  @observable accessor isConnected = true;

  readonly tipsNoNetWork = throttle(TIP_TIME * 1000, (force = false) =>
    force || !this.isConnected ? tip(AppBasicModule.appData.networkNotConnected) : undefined,
  );

  readonly tipsBadNetWork = throttle(TIP_TIME * 1000, () => tip(AppBasicModule.appData.networkNotSmooth));

  @action updateConnectStatus(isConnected: boolean) {
    if (!isConnected) this.tipsNoNetWork(true);
    this.isConnected = isConnected;
  }
}

export const NetWorkStore = new NetWorkState();

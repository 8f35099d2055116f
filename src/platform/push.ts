import { Platform } from 'react-native';
import { askToNotify } from './askToNotify';
import { held } from './consent';
import { nativeShell } from './nativeShell';

/** Without a network an iPhone's kit can't register the phone. */
const NEXT_TRY = 30_000;

/** By his phone number the push service knows whose notifications this phone gets. */
let driver = '';

/** An iPhone's kit needs seconds to register the phone, and loses what it is told of a driver before. */
const nameOnceRegistered = () =>
  nativeShell.awaitPushRegistration((isRegistered) => {
    if (!isRegistered) setTimeout(nameOnceRegistered, NEXT_TRY);
    else if (driver) nativeShell.setPushAlias(6, driver);
    else nativeShell.deletePushAlias(7);
  });

export const Push = {
  setAlias(phone: string) {
    driver = phone;
    if (Platform.OS !== 'ios') return nativeShell.setPushAlias(6, phone);
    // In each run anew, and not before somebody is logged in: its kit asks for permission to notify as it starts.
    nativeShell.initPush();
    nameOnceRegistered();
  },
  deleteAlias() {
    driver = '';
    nativeShell.deletePushAlias(7);
  },
  askToNotify: held(askToNotify),
  stop: () => nativeShell.setPushStopped(true),
  resume() {
    nativeShell.initPush();
    Push.askToNotify();
    nativeShell.setPushStopped(false);
  },
};

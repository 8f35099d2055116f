import { Platform } from 'react-native';
import { askToNotify } from './askToNotify';
import { held } from './consent';
import { shell } from './shell';

/** Without a network an iPhone's kit can't register the phone. */
const NEXT_TRY = 30_000;

/** By his phone number the push service knows whose notifications this phone gets. */
let driver = '';

/** An iPhone's kit needs seconds to register the phone, and loses what it is told of a driver before. */
const nameOnceRegistered = () =>
  shell.awaitPushRegistration((isRegistered) => {
    if (!isRegistered) setTimeout(nameOnceRegistered, NEXT_TRY);
    else if (driver) shell.setPushAlias(6, driver);
    else shell.deletePushAlias(7);
  });

export const Push = {
  setAlias(phone: string) {
    driver = phone;
    if (Platform.OS !== 'ios') return shell.setPushAlias(6, phone);
    // In each run anew, and not before somebody is logged in: its kit asks for the leave to notify as it starts.
    shell.initPush();
    nameOnceRegistered();
  },
  deleteAlias() {
    driver = '';
    shell.deletePushAlias(7);
  },
  askToNotify: held(askToNotify),
  stop: () => shell.setPushStopped(true),
  resume() {
    shell.initPush();
    Push.askToNotify();
    shell.setPushStopped(false);
  },
};

import { Platform } from 'react-native';
import { askToNotify } from './askToNotify';
import { held } from './consent';
import { shell } from './shell';

/** The push service knows a driver by his phone number. */
export const Push = {
  setAlias(phone: string) {
    // In each run anew, and not before somebody is logged in: its kit asks for the leave to notify as it starts.
    if (Platform.OS === 'ios') shell.initPush();
    shell.setPushAlias(6, phone);
  },
  deleteAlias: () => shell.deletePushAlias(7),
  askToNotify: held(askToNotify),
  stop: () => shell.setPushStopped(true),
  resume() {
    shell.initPush();
    Push.askToNotify();
    shell.setPushStopped(false);
  },
};

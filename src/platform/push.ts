import { shell } from './shell';

/** The push service knows a driver by his phone number. */
export const Push = {
  setAlias: (phone: string) => shell.setPushAlias(6, phone),
  deleteAlias: () => shell.deletePushAlias(7),
  stop: () => shell.setPushStopped(true),
  resume() {
    shell.initPush();
    shell.setPushStopped(false);
  },
};

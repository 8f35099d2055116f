import { shell } from './shell';

/** The push service knows a driver by his phone number. */
export const Push = {
  setAlias: (phone: string, sequence = 6) => shell.setPushAlias(sequence, phone),
  deleteAlias: (sequence = 7) => shell.deletePushAlias(sequence),
  stop: () => shell.setPushStopped(true),
  resume() {
    shell.initPush();
    shell.setPushStopped(false);
  },
};

import type { Event } from '@bugsnag/expo';
import { type CrashReporter, Failure, withoutPrivateData } from 'orvik-app-basic-module';
import { consent } from './consent';
import { kitSettings } from './crashKit';
import { updater } from './updater';

export function createCrashReporter(): CrashReporter {
  if (!kitSettings.apiKey) return { notify: (error) => console.error('[crash report]', error) };
  const kit = new Promise<void>((resolve) => consent.whenGranted(resolve))
    .then(startKit)
    .catch((error) => console.error('The crash reporter does not start.', error));
  return { notify: (error) => void kit.then((client) => client?.notify(error)) };
}

/** Not even loaded before the driver has agreed: the kit reads the device, gives it an id, and sends old reports. */
async function startKit() {
  const [{ default: Bugsnag }, { configure }] = await Promise.all([
    import('@bugsnag/expo'),
    import('@react-native-community/netinfo'),
  ]);
  // The kit's network watch would otherwise call on a foreign server every minute.
  configure({ reachabilityShouldRun: () => false });
  return Bugsnag.start({
    ...kitSettings,
    // By this label the reporter finds the source map of this very script.
    codeBundleId: updater.scriptLabel || undefined,
    onError: prepareReport,
  });
}

/** What nobody has caught reaches the kit without passing `BugsnagHelper`. False for what has failed on purpose. */
function prepareReport({ errors, originalError }: Event) {
  for (const error of errors) error.errorMessage = withoutPrivateData(error.errorMessage);
  return !(originalError instanceof Failure);
}

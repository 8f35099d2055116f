import type { Event } from '@bugsnag/expo';
import { type CrashReporter, withoutPrivateData } from 'orvik-app-basic-module';
import { appProfile } from '@/utils/appProfile';
import { consent } from './consent';
import { updater } from './updater';

export function createCrashReporter(): CrashReporter {
  const apiKey = appProfile.bugsnagKey;
  if (!apiKey) return { notify: (error) => console.error('[crash report]', error) };
  const kit = new Promise<void>((resolve) => consent.whenGranted(resolve))
    .then(() => startKit(apiKey))
    .catch((error) => console.error('The crash reporter does not start.', error));
  return { notify: (error) => void kit.then((client) => client?.notify(error)) };
}

/** Not even loaded earlier: it reads the device, gives it an id, and sends what an earlier run has left. */
async function startKit(apiKey: string) {
  const [{ default: Bugsnag }, { configure }] = await Promise.all([
    import('@bugsnag/expo'),
    import('@react-native-community/netinfo'),
  ]);
  // The kit's network watch would otherwise call on a foreign server every minute.
  configure({ reachabilityShouldRun: () => false });
  return Bugsnag.start({
    apiKey,
    appVersion: appProfile.currentVersion,
    // Its own map leads from a script's report to the source.
    codeBundleId: updater.scriptLabel || undefined,
    autoTrackSessions: false,
    // Addresses, log lines and the values that were thrown hold tokens and phone numbers.
    enabledBreadcrumbTypes: [],
    redactedKeys: [/./],
    onError: removePrivateData,
    logger: null,
  });
}

/** What nobody has caught reaches the kit without passing `BugsnagHelper`. */
function removePrivateData({ errors }: Event) {
  for (const error of errors) error.errorMessage = withoutPrivateData(error.errorMessage);
}

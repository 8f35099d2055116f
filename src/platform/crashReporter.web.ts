import { type CrashReporter, Failure } from 'orvik-app-basic-module';
import { held } from './consent';
import { kitSettings } from './crashKit';
import { withFileNames } from './lateCode.web';

export function createCrashReporter(): CrashReporter {
  if (!kitSettings.apiKey) return { notify: held((error) => console.error('[crash report]', error)) };
  // Not left to the kit, which is fetched only for the first report.
  addEventListener('error', ({ error }) => Failure.of(error));
  addEventListener('unhandledrejection', ({ reason }) => Failure.of(reason));
  return {
    notify: held((error) => {
      send(error).catch((reason) => console.error('The crash reporter does not start.', reason));
    }),
  };
}

async function send(error: Error) {
  const { default: Bugsnag } = await import('@bugsnag/browser');
  if (!Bugsnag.isStarted())
    Bugsnag.start({
      ...kitSettings,
      autoDetectErrors: false,
      collectUserIp: false,
      generateAnonymousId: false,
      trackInlineScripts: false,
      // The most that it allows. Of its usual ten, refused requests would soon leave none for a crash.
      maxEvents: 100,
    });
  error.stack &&= withFileNames(error.stack);
  Bugsnag.notify(error);
}

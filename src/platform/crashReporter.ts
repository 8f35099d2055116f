import type { CrashReporter } from 'orvik-app-basic-module';
import { held } from './consent';

/** Stands for the crash-reporting service, which a build with an account of its own puts here. */
export const createCrashReporter = (): CrashReporter => ({
  notify: held((error) => console.error('[crash report]', error.message)),
});

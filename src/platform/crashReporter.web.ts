import type { CrashReporter } from 'orvik-app-basic-module';
import { held } from './consent';

export const createCrashReporter = (): CrashReporter => ({
  notify: held((error) => console.error('[crash report]', error)),
});

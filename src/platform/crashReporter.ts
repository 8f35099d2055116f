import type { CrashReporter } from 'orvik-app-basic-module';

/** Nothing is reported before the driver has agreed; what has failed until then is reported afterwards. */
export declare function createCrashReporter(): CrashReporter;

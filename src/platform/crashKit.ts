import { appProfile } from '@/utils/appProfile';

/** With these the vendor's kit starts on phones and in browsers. */
export const kitSettings = {
  apiKey: appProfile.bugsnagKey,
  appVersion: appProfile.currentVersion,
  autoTrackSessions: false,
  // Addresses, log lines and the values that were thrown hold tokens and phone numbers.
  enabledBreadcrumbTypes: [],
  redactedKeys: [/./],
  logger: null,
};

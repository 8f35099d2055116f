import { appProfile } from '@/utils/appProfile';
import { chosenByDeveloper } from './developerChoice';
import { isIPhone } from './device';
import type { Updater } from './updater';

/**
 * A browser gets the newest client whenever it loads the page, so a release has nothing to install. Elsewhere a stand-in
 * goes a phone's way, and an iPhone's browser stands for an iPhone.
 */
const standIn = process.env.EXPO_PUBLIC_DEV_PAGES === '1' && (() => import('./updaterStandIn.web'));

function appSource(): Updater['appSource'] {
  if (!standIn) return { kind: 'none' };
  if (!isIPhone()) return { kind: 'updateServer' };
  return { kind: 'store', lookupUrl: appProfile.auto_update_url, bundleId: 'com.orvik.driver' };
}

export const updater: Updater = {
  appSource: appSource(),
  appVersion: chosenByDeveloper('standIn.appVersion') || appProfile.currentVersion,
  scriptLabel: chosenByDeveloper('standIn.scriptLabel') ?? '',
  findScript: async () => (standIn ? (await standIn()).findScript(updater.scriptLabel) : undefined),
  async installPackage(offered, transfer) {
    if (standIn) await (await standIn()).installPackage(offered, transfer);
  },
};

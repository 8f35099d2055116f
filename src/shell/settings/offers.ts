/** What the answers of the update server, the store and the script service mean for this client. */
import type { StoreEntry, VersionReply } from '@/net/UpgradeClient';
import { openAddress } from '@/platform/openAddress';
import { type ScriptBundle, updater } from '@/platform/updater';
import { appProfile } from '@/utils/appProfile';
import { isSafeSource } from '@/utils/isSafeSource';
import type { Offer } from './Update';

export function packageOffer(reply: VersionReply): Offer | undefined {
  const { isCanUpdate, forceUpdate, updateInfo, downloadUrl, md5Sum, appVersion } = reply;
  if (!isCanUpdate && !forceUpdate) return undefined;
  const offer = { des: updateInfo, force: Boolean(forceUpdate) };
  if (!downloadUrl || !isSafeSource(downloadUrl)) return unusable(offer, 'The package has no https address.');
  if (!md5Sum) return unusable(offer, 'The package has no digest.');
  const release = { downloadUrl, md5Sum: md5Sum.toLowerCase(), appVersion: appVersion ?? '' };
  return { ...offer, install: (transfer) => updater.installPackage(release, transfer) };
}

/** An offer that cannot be installed. It is never forced, or the driver could not go on. */
function unusable(offer: Pick<Offer, 'des'>, reason: string): Offer {
  const fault = new Error(reason);
  return { ...offer, force: false, fault, install: () => Promise.reject(fault) };
}

export function storeOffer({ trackName, trackViewUrl, version }: StoreEntry): Offer | undefined {
  const isThisApp = trackName?.includes(appProfile.appName);
  if (!isThisApp || !trackViewUrl || !version || !isNewer(version, updater.appVersion)) return undefined;
  return {
    des: version,
    force: false,
    async install() {
      if (!(await openAddress(trackViewUrl))) throw new Error('The store page does not open.');
    },
  };
}

/** The first part that differs decides. Parts that only one version has, or that are no numbers, don't count. */
export function isNewer(offered: string, running: string) {
  const own = running.split('.');
  const differences = offered.split('.').map((part, index) => Number(part) - Number(own[index]));
  return (differences.find(Boolean) ?? 0) > 0;
}

/** A bundle's description names the role and the clients that it is for. */
export function scriptOffer({ description, isMandatory, install }: ScriptBundle): Offer | undefined {
  const { role, isAllUpdate, targetClients, des } = readDescription(description);
  const isTarget = isAllUpdate || (Array.isArray(targetClients) && targetClients.includes(appProfile.appName));
  return role === appProfile.role && isTarget ? { des, force: isMandatory, install } : undefined;
}

function readDescription(text: string): {
  role?: string;
  isAllUpdate?: boolean;
  targetClients?: unknown;
  des?: string;
} {
  try {
    return JSON.parse(text).data ?? {};
  } catch {
    return {};
  }
}

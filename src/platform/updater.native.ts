import { File, Paths } from 'expo-file-system';
import * as Updates from 'expo-updates';
import { Platform } from 'react-native';
import { appProfile } from '@/utils/appProfile';
import { applicationId } from './applicationId';
import { consent } from './consent';
import type { Transfer, Updater } from './updater';
import { viewFile } from './viewFile';

/** What the publisher writes into the `extra` of a bundle's manifest. */
const notesOf = (manifest: object) =>
  (manifest as { extra?: { label?: string; isMandatory?: boolean; description?: string } }).extra ?? {};

export const updater: Updater = {
  appSource:
    Platform.OS === 'ios'
      ? { kind: 'store', lookupUrl: 'https://itunes.apple.com', bundleId: applicationId }
      : { kind: 'updateServer' },
  appVersion: appProfile.currentVersion,
  scriptLabel: notesOf(Updates.manifest).label ?? '',

  async findScript() {
    // On only in a build that holds the certificate against which bundles are checked (`app.config.js`).
    if (!Updates.isEnabled) return undefined;
    // The library gives itself a lasting id, and sends it along.
    await new Promise<void>((goOn) => consent.whenGranted(goOn));
    const { manifest } = await Updates.checkForUpdateAsync();
    if (!manifest) return undefined;
    const { isMandatory = false, description = '' } = notesOf(manifest);
    return { isMandatory, description, install: installScript };
  },

  /** The installer itself refuses a package that was signed by somebody else. */
  async installPackage({ downloadUrl, md5Sum }, { onProgress, signal }) {
    const file = new File(Paths.cache, 'update.apk');
    // Who has backed out of the installer need not download it again.
    if (!file.exists || file.md5 !== md5Sum) {
      // `downloadFileAsync` gives up after ten seconds without a byte, and the driver would pay for all of it again.
      const download = File.createDownloadTask(downloadUrl, file, {
        signal,
        onProgress: ({ bytesWritten, totalBytes }) => onProgress(totalBytes > 0 ? bytesWritten / totalBytes : 0),
      });
      await download.downloadAsync();
      if (file.md5 !== md5Sum) throw new Error('The package is not the one that was announced.');
    }
    await viewFile(file, 'application/vnd.android.package-archive');
  },
};

/** The library gives up a dead line by itself. Its silence means nothing: it tells only of whole per cents. */
async function installScript({ onProgress, isAwaited }: Transfer) {
  const changes = Updates.addUpdatesStateChangeListener(({ context }) => onProgress(context.downloadProgress));
  const { isNew } = await Updates.fetchUpdateAsync().finally(() => changes.remove());
  if (!isNew) throw new Error('The bundle is offered no longer.');
  // Otherwise the next start takes it.
  if (isAwaited()) await Updates.reloadAsync();
}

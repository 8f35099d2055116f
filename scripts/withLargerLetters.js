const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/** Otherwise Android recreates the window when the driver enlarges texts or the display, and his entries are lost. */
module.exports = (config) =>
  withAndroidManifest(config, (mod) => {
    const { $ } = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults);
    const changes = new Set([...$['android:configChanges'].split('|'), 'fontScale', 'density']);
    $['android:configChanges'] = [...changes].join('|');
    return mod;
  });

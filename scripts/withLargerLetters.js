const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/** Else Android makes the window anew when its owner enlarges letters or all else, and what he was filling in is gone. */
module.exports = (config) =>
  withAndroidManifest(config, (mod) => {
    const { $ } = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults);
    const changes = new Set([...$['android:configChanges'].split('|'), 'fontScale', 'density']);
    $['android:configChanges'] = [...changes].join('|');
    return mod;
  });

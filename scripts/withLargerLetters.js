const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/** Else Android makes the window anew when its owner enlarges the letters, and what he was filling in is gone. */
module.exports = (config) =>
  withAndroidManifest(config, (mod) => {
    const { $ } = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults);
    if (!$['android:configChanges'].includes('fontScale')) $['android:configChanges'] += '|fontScale';
    return mod;
  });

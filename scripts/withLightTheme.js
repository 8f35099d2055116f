const { AndroidConfig, withAndroidStyles } = require('expo/config-plugins');

/** Xiaomi's and others' dark mode repaints what does not forbid it, QR codes too, which no scanner reads then. */
module.exports = (config) =>
  withAndroidStyles(config, (mod) => {
    const parent = AndroidConfig.Styles.getAppThemeGroup();
    const item = { add: true, parent, name: 'android:forceDarkAllowed', value: 'false', targetApi: '29' };
    mod.modResults = AndroidConfig.Styles.assignStylesValue(mod.modResults, item);
    return mod;
  });

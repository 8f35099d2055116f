const { AndroidConfig, withAndroidStyles } = require('expo/config-plugins');

/** The dark mode of Xiaomi and others recolours apps that do not forbid it. No scanner reads a recoloured QR code. */
module.exports = (config) =>
  withAndroidStyles(config, (mod) => {
    const parent = AndroidConfig.Styles.getAppThemeGroup();
    const item = { add: true, parent, name: 'android:forceDarkAllowed', value: 'false', targetApi: '29' };
    mod.modResults = AndroidConfig.Styles.assignStylesValue(mod.modResults, item);
    return mod;
  });

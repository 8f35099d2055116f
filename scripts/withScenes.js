const { withAppDelegate, withInfoPlist } = require('expo/config-plugins');

/** The lines with which Expo's project creates the client's window. A scene creates it instead. */
const OWN_WINDOW = /\n#if os\(iOS\) \|\| os\(tvOS\)\n {4}window = UIWindow[^#]*#endif\n/;
const HEAD = 'class AppDelegate: ExpoAppDelegate';

const scene = {
  UISceneConfigurationName: 'Default Configuration',
  UISceneDelegateClassName: '$(PRODUCT_MODULE_NAME).SceneDelegate',
};

/** The same code as in the projects of Expo 58. A project that is generated over the last one has it already. */
function startInScene(appDelegate) {
  if (appDelegate.includes('ExpoAppSceneDelegate')) return appDelegate;
  if (!OWN_WINDOW.test(appDelegate) || !appDelegate.includes(HEAD)) throw new Error("Expo's AppDelegate has changed.");
  const code = appDelegate.replace(OWN_WINDOW, '').replace(HEAD, `${HEAD}, ExpoReactNativeFactoryProvider`);
  return `${code}
@objc(SceneDelegate)
class SceneDelegate: ExpoAppSceneDelegate {}
`;
}

/**
 * An app that is built with Xcode 27 ends as soon as it is opened, unless its window belongs to a scene. Expo 57 has
 * the class for that, but its project does not use it.
 */
function withScenes(config) {
  const withScene = withInfoPlist(config, (mod) => {
    mod.modResults.UIApplicationSceneManifest = {
      UIApplicationSupportsMultipleScenes: false,
      UISceneConfigurations: { UIWindowSceneSessionRoleApplication: [scene] },
    };
    return mod;
  });
  return withAppDelegate(withScene, (mod) => {
    mod.modResults.contents = startInScene(mod.modResults.contents);
    return mod;
  });
}

module.exports = Object.assign(withScenes, { startInScene });

import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Toast } from 'orvik-app-basic-module';
import { type ComponentType, useEffect } from 'react';
import { t } from '@/i18n/I18nManager';
import { onBackKey } from '@/platform/backKey';
import { Actions, navigation, openDevPage } from '@/shell/base/Actions';
import { lazyView } from '@/shell/base/lazyView';
import { ScenePlace } from '@/shell/base/PagePlace';
import { colors } from '@/shell/base/theme';
import { AppInit } from './AppInit';
import { scenes } from './scenes';

const EXIT_WINDOW = 2000;

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();

const screens = new Map(Object.entries(scenes) as [string, ComponentType][]);

// Written out, so that the bundler leaves these pages out of a release.
if (process.env.EXPO_PUBLIC_DEV_PAGES === '1') {
  const DevPage = lazyView(() => import('@/dev/DevPage'));
  screens.set('DevPage', DevPage);
  const path = /^\/dev\/(.+)/.exec(globalThis.location?.pathname ?? '')?.[1];
  if (path) AppInit.whenStarted(() => openDevPage(path));
}

let hintedAt = Number.NEGATIVE_INFINITY;

/** Toasts about the scene that the driver leaves must not stay over the one below. */
const clearToasts = () => Toast.hideAll();

/** Goes back one scene; on the last one a second press leaves the client. */
function goBack() {
  if (Actions.depth > 0) {
    clearToasts();
    Actions.pop();
    return true;
  }
  const now = performance.now();
  if (now - hintedAt < EXIT_WINDOW) return false;
  hintedAt = now;
  // An earlier success message need not stay any longer: it has nothing to do with leaving.
  Toast.notePress();
  Toast.plain(t('scene.app_198' /* 再按一次退出应用 */));
  return true;
}

/** The one stack of scenes. */
export function Router() {
  useEffect(() => onBackKey(goBack), []);
  return (
    <NavigationContainer ref={navigation} documentTitle={{ enabled: false }} onReady={AppInit.onRouterReady}>
      <Stack.Navigator
        initialRouteName={AppInit.hasLeftSplash ? 'MainScreen' : 'SplashView'}
        // iOS's swipe does not go through `goBack`. It is the only move whose action has a `source`.
        screenListeners={{ beforeRemove: ({ data }) => data.action.source && clearToasts() }}
        screenOptions={{
          headerShown: false,
          contentStyle: { backgroundColor: colors.page },
          // From iOS 26 on any swipe to the right would go back, and take a half-filled form along.
          fullScreenGestureEnabled: false,
        }}
      >
        {[...screens].map(([key, Screen]) => (
          <Stack.Screen key={key} name={key}>
            {({ route, navigation: own }) => (
              <ScenePlace id={route.key} allowBackSwipe={(gestureEnabled) => own.setOptions({ gestureEnabled })}>
                <Screen {...route.params} />
              </ScenePlace>
            )}
          </Stack.Screen>
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
}

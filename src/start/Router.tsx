import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Toast } from 'orvik-app-basic-module';
import { type ComponentType, useEffect } from 'react';
import { t } from '../i18n/I18nManager';
import { onBackKey } from '../platform/backKey';
import { Actions, navigation, openDevPage } from '../shell/base/Actions';
import { AppEventEmitter } from '../shell/base/events';
import { lazyView } from '../shell/base/lazyView';
import { colors } from '../shell/base/theme';
import { AppInit } from './AppInit';
import { scenes } from './scenes';

const EXIT_WINDOW = 2000;

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();

const screens = new Map(Object.entries(scenes) as [string, ComponentType][]);

// Written out, so that the bundler leaves these pages out of a release.
if (process.env.EXPO_PUBLIC_DEV_PAGES === '1') {
  const DevPage = lazyView(() => import('../dev/DevPage'));
  screens.set('DevPage', DevPage);
  const path = /^\/dev\/(.+)/.exec(globalThis.location?.pathname ?? '')?.[1];
  if (path) AppInit.whenStarted(() => openDevPage(path));
}

let hintedAt = Number.NEGATIVE_INFINITY;

/** Goes back one scene; on the last one a second press leaves the client. */
function goBack() {
  if (Actions.depth > 0) {
    AppEventEmitter.emit('back');
    Actions.pop();
    Actions.refresh({ isRefresh: true });
    return true;
  }
  const now = performance.now();
  if (now - hintedAt < EXIT_WINDOW) return false;
  hintedAt = now;
  Toast.plain(t('scene.app_198'));
  return true;
}

/** The one stack of scenes. */
export function Router() {
  useEffect(() => onBackKey(goBack), []);
  return (
    <NavigationContainer ref={navigation} documentTitle={{ enabled: false }} onReady={AppInit.onRouterReady}>
      <Stack.Navigator
        initialRouteName={AppInit.hasLeftSplash ? 'MainScreen' : 'SplashView'}
        screenOptions={{ headerShown: false, contentStyle: { backgroundColor: colors.page } }}
      >
        {[...screens].map(([key, Screen]) => (
          <Stack.Screen key={key} name={key}>
            {({ route }) => <Screen {...route.params} />}
          </Stack.Screen>
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
}

import { reaction } from 'mobx';
import { ErrorBoundary, ModalHost, NetWorkStore, ToastHost } from 'orvik-app-basic-module';
import { BottomInsetContext } from 'orvik-app-basic-module/list';
import { useEffect } from 'react';
import { AppState, StatusBar, StyleSheet, View } from 'react-native';
import { onBackKey } from '@/platform/backKey';
import { watchLinks } from '@/platform/links';
import { nativeShell } from '@/platform/nativeShell';
import { watchNetwork } from '@/platform/network';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { AppEventEmitter } from '@/shell/base/events';
import { showNotices } from '@/shell/modals/notices';
import { UpdateStore } from '@/shell/settings/UpdateStore';
import { GuideStore } from '@/stores/notices/guides';
import { SignAgainStore } from '@/stores/notices/SignAgainStore';
import { AppInit } from './AppInit';
import { notices } from './notices';
import { openLink } from './openLink';
import { Router } from './Router';

/** In ms. After so short an absence, to choose a photo or read a message, the hub is mostly still connected. */
const BRIEF = 20_000;

/** Listens to what reaches the client from outside, for as long as it runs. */
function watchOutside() {
  const guides = AppEventEmitter.addListener('guide', (target) => GuideStore.show(target));
  let leftAt: number | undefined;
  const states = AppState.addEventListener('change', (state) => {
    if (state !== 'active') {
      // An iPhone reports this twice: as "inactive" and then as "background".
      leftAt ??= Date.now();
      return;
    }
    const isBrief = leftAt !== undefined && Math.abs(Date.now() - leftAt) < BRIEF;
    leftAt = undefined;
    AppEventEmitter.emit('return');
    if (!isBrief) {
      UpdateStore.checkUpdate();
      SignAgainStore.restore();
    }
    AppInit.resume({ isBrief });
  });
  const endings = [
    watchNetwork((isConnected) => NetWorkStore.updateConnectStatus(isConnected)),
    reaction(
      () => NetWorkStore.isConnected,
      (isConnected) => isConnected && AppInit.resume(),
    ),
    watchLinks(openLink),
    nativeShell.addListener('locationEvent', (event) => AppEventEmitter.emit('locationEvent', event)),
    guides.remove,
    () => states.remove(),
  ];
  return () => {
    for (const end of endings) end();
  };
}

/** Lives for the whole run: the scenes, and above them dialogs, notices and toasts. */
export function Root() {
  useEffect(watchOutside, []);
  useEffect(() => showNotices(notices), []);
  return (
    <View style={styles.root}>
      <StatusBar barStyle="dark-content" translucent backgroundColor="transparent" />
      <ModalHost onBackKey={onBackKey}>
        <ErrorBoundary>
          <BottomInsetContext value={AppGlobal.SafetyHeight}>
            <Router />
          </BottomInsetContext>
        </ErrorBoundary>
      </ModalHost>
      <ToastHost top={AppGlobal.StatusBarHeight} />
    </View>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });

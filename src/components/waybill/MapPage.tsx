import { px2dp, screenHeight, space } from 'orvik-app-basic-module';
import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MissingRecord } from '@/components/MissingRecord';
import { Page, type PageProps } from '@/components/Page';
import { TITLE_BAR_HEIGHT } from '@/components/TitleBar';
import { WebView } from '@/platform/webView';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { inBackground } from '@/shell/base/background';
import type { Missing } from '@/shell/base/NeededRecord';
import { colors } from '@/shell/base/theme';
import type { Place } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { getBaiduMapConfigInfo, isOnWebBase, type MapRoute, mapAddress } from '@/stores/waybill/routeMap';

/** The map begins below the title bar, which would be hard to read over it, and might hide an end of the route. */
const MAP_TOP = AppGlobal.StatusBarHeight + TITLE_BAR_HEIGHT;
/** Room for the head of the first card, and for the ticks and buttons at the foot. */
const ROOM_BELOW_MAP = px2dp(520);
const MAP_HEIGHT = Math.min(px2dp(256), Math.max(px2dp(106), screenHeight - MAP_TOP - ROOM_BELOW_MAP));

interface MapPageProps extends Missing, Pick<PageProps, 'titleBar' | 'onRefresh' | 'bottom' | 'children'> {
  /** The goods or the waybill. The map and the cards appear once it has come. */
  route?: MapRoute;
}

/** The frame of a detail page: a map of the route, and the cards scroll over it. */
export function MapPage({ route, hasFailed, retry, titleBar, onRefresh, bottom, children }: MapPageProps) {
  const missing = !route && <MissingRecord hasFailed={hasFailed} retry={retry} />;
  if (missing && hasFailed) return <Page titleBar={titleBar}>{missing}</Page>;
  return (
    <View style={styles.whole}>
      <MapStrip route={route} />
      <Page background="transparent" titleBar={titleBar} onRefresh={onRefresh} bottom={bottom}>
        <View style={styles.window} />
        <View style={styles.cards}>{missing || children}</View>
      </Page>
    </View>
  );
}

const MapStrip = memo(({ route }: { route?: MapRoute }) => {
  const [found, setFound] = useState<[key: string, place: Place]>();
  const [hasFailed, setFailed] = useState(false);
  useEffect(() => inBackground(Promise.all([getBaiduMapConfigInfo(), ThreeRetry.knownPosition()]), setFound), []);
  const uri = route && found && mapAddress(route, ...found);
  return (
    <View style={styles.map} aria-hidden>
      {/* The phone's own error page would show the address, and with it the token. */}
      {uri && !hasFailed ? (
        <WebView source={{ uri }} runsScripts mayLoad={isOnWebBase} onError={() => setFailed(true)} />
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  whole: { flex: 1, backgroundColor: colors.page },
  map: { position: 'absolute', top: MAP_TOP, width: '100%', height: MAP_HEIGHT, pointerEvents: 'none' },
  window: { height: MAP_HEIGHT },
  cards: { flexGrow: 1, paddingHorizontal: space.l, paddingBottom: space.m, backgroundColor: colors.page },
});

import { OnceTouch, Picture, px2dp, px2sp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import type { MineRow } from '@/scene/mine/mineRows';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { getStatus2 } from '@/stores/certification/certificateExpiry';

/** A row of the My tab as a tile. What needs the driver's attention stands in its corner. */
export function RowTile({ row }: { row: MineRow }) {
  const { kind, leftIcon, labelText, statusText, auditState, certificateStatus, onPress } = row;
  const isAudited = auditState === 'audited';
  const isVersion = kind === 'version';
  const expiry = certificateStatus && getStatus2(certificateStatus)?.tips;
  const tag = expiry || (!isAudited && !isVersion && statusText);
  return (
    <OnceTouch style={styles.tile} onPress={() => onPress?.(row)}>
      <Text style={styles.label}>{labelText}</Text>
      {isVersion && (
        <Text style={styles.version} allowFontScaling={false}>
          {statusText}
        </Text>
      )}
      <Picture source={leftIcon} style={styles.icon} resizeMode="contain" />
      <View style={styles.corner}>
        {isAudited && <Picture source={Images.authed} style={styles.authed} aria-label={statusText} />}
        {tag ? (
          <Text style={[styles.tag, expiry ? styles.expiry : styles.state]} allowFontScaling={false}>
            {tag}
          </Text>
        ) : null}
      </View>
    </OnceTouch>
  );
}

const styles = StyleSheet.create({
  // Laid out from the bottom up, so that a screen reader begins with the name.
  tile: {
    flex: 1,
    flexDirection: 'column-reverse',
    justifyContent: 'flex-end',
    alignItems: 'center',
    minHeight: px2dp(79),
    paddingBottom: space.xs,
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
  icon: { width: px2dp(35), height: px2dp(35), marginTop: px2dp(20) },
  // Not enlarged with the phone's font size: a tile has just the room for the version, and for the tag in its corner.
  version: { ...textStyles.count, color: colors.placeholder },
  label: { textAlign: 'center', fontSize: px2sp(12), color: colors.text },
  authed: { width: px2dp(12), height: px2dp(12), margin: space.xs },
  corner: { position: 'absolute', top: 0, right: 0, flexDirection: 'row' },
  tag: {
    paddingHorizontal: space.xs,
    paddingVertical: 1,
    borderBottomLeftRadius: radius.card,
    fontSize: px2sp(12),
  },
  expiry: { color: colors.white, backgroundColor: colors.alert },
  state: { color: colors.textSoft, backgroundColor: colors.pill },
});

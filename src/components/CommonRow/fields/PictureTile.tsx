import {
  BOUNCE_TIME,
  OnceTouch,
  Picture,
  px2dp,
  px2sp,
  radius,
  space,
  Toast,
  useScreenWidth,
} from 'orvik-app-basic-module';
import { type ReactNode, useState } from 'react';
import { type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import { DeleteBadge } from '@/components/photos/DeleteBadge';
import { PrivateCover } from '@/components/photos/PrivateCover';
import { t } from '@/i18n/I18nManager';
import testIds from '@/model/testIds.json';
import { Images } from '@/shell/base/Images';
import { balanced, colors, textStyles } from '@/shell/base/theme';

/** What the tiles of one picker have in common. */
export interface TileOptions {
  isEdit?: boolean;
  /** Hides the pictures; a tap shows this text. If it is set for a whole picker, its pictures cannot be changed. */
  privateTips?: string;
  /** By how much the picture is narrower than half the screen. */
  inset?: number;
}

interface PictureTileProps extends TileOptions {
  /** What screen readers call it. */
  label: string;
  caption?: string;
  picture: ImageSourcePropType | undefined;
  /** Stands in the picture of an empty tile. */
  invitation?: string;
  /** True: the whole picture is fitted into the tile, and not cut. */
  isWhole?: boolean;
  onPress?: () => void;
  /** Given when there is something to delete. */
  onDelete?: () => void;
  /** Lies over the picture. */
  veil?: ReactNode;
  testID?: string;
}

/** One picture of a picker, half a line wide. */
export function PictureTile(props: PictureTileProps) {
  const { label, caption, picture, veil, isEdit, privateTips, inset = px2dp(40), testID, onDelete } = props;
  const loading = useLoading(picture);
  const width = useScreenWidth() / 2 - inset;
  // A tap loads a stored photo again if that has failed. On an empty slot, whose example has failed, it still takes the
  // photo, and under a veil it does what the veil offers.
  const hasFailed = loading.hasFailed && onDelete !== undefined && !veil;
  const open = hasFailed ? loading.retry : props.onPress;
  const onPress = privateTips ? () => Toast.info(privateTips) : open;
  return (
    <View style={styles.cell} role="group" aria-label={label}>
      <View>
        <View style={styles.frame}>
          <OnceTouch
            aria-label={label}
            disable={!onPress}
            onceTouchTime={BOUNCE_TIME}
            onPress={onPress}
            testID={testID}
          >
            <Picture
              source={privateTips ? Images.common.sensitive_icon : hasFailed ? undefined : picture}
              style={[{ width, height: width / 1.6 }, !onPress && !onDelete && styles.unavailable]}
              resizeMode={props.isWhole ? 'contain' : undefined}
              onError={onDelete && loading.onError}
            />
          </OnceTouch>
          {props.invitation && (
            <Text style={styles.invitation} aria-hidden>
              {props.invitation}
            </Text>
          )}
          <View style={styles.above}>{privateTips ? <PrivateCover /> : hasFailed ? <FailureVeil /> : veil}</View>
        </View>
        {isEdit && onDelete && (
          <DeleteBadge of={label} onPress={onDelete} testID={testIds.TestDriverAuth.authImageDeleteImage} />
        )}
      </View>
      {Boolean(caption) && (
        <Text style={[styles.caption, { width: width + px2dp(8) }]} onPress={onPress} aria-hidden>
          {caption}
        </Text>
      )}
    </View>
  );
}

function useLoading(picture: ImageSourcePropType | undefined) {
  const { uri }: { uri?: string } = Object(picture);
  const [failedUri, setFailedUri] = useState<string>();
  return {
    hasFailed: uri !== undefined && uri === failedUri,
    retry: () => setFailedUri(undefined),
    onError: () => setFailedUri(uri),
  };
}

const FailureVeil = () => (
  <View style={[styles.veil, styles.failure]}>
    <Text style={styles.failureText}>{t('labels.loadAgain' /* 加载失败，点击重试 */)}</Text>
  </View>
);

/** Lies over a picture while it is being read. */
export const ReadingVeil = () => (
  <View style={styles.veil} role="status">
    <Text style={styles.veilText}>{t('components.pemo_480' /* 识别中 */)}...</Text>
  </View>
);

const styles = StyleSheet.create({
  cell: { width: '50%', alignItems: 'center', paddingTop: space.l },
  frame: { borderRadius: radius.card, overflow: 'hidden', backgroundColor: colors.page },
  invitation: {
    ...textStyles.label,
    position: 'absolute',
    bottom: '9%',
    width: '100%',
    textAlign: 'center',
    pointerEvents: 'none',
  },
  /** For an empty tile that cannot be changed: its picture invites the driver to take a photo. */
  unavailable: { opacity: 0.35 },
  caption: {
    ...balanced,
    marginTop: space.s,
    textAlign: 'center',
    fontSize: px2sp(12),
    color: colors.textSoft,
  },
  above: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.veil,
    pointerEvents: 'none',
  },
  failure: { padding: space.s, backgroundColor: colors.page },
  failureText: { textAlign: 'center', fontSize: px2sp(12), color: colors.textSoft },
  veilText: { fontSize: px2sp(15), color: colors.white },
});

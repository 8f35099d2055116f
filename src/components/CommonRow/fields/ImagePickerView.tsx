import { space } from 'orvik-app-basic-module';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { colors, textStyles } from '@/shell/base/theme';
import { AttachmentTiles, type AttachmentTilesProps } from './AttachmentTiles';
import { FreeTiles, type FreeTilesProps } from './FreeTiles';
import { SlotTiles, type SlotTilesProps } from './SlotTiles';

export const ModeType = {
  /** The pages of certificates, each in its slot, and the custom attachments. */
  Default: 'default',
  /** Any photos, up to a number. */
  Task: 'task',
  /** Like the kind above, for an owner's statement. */
  Statement: 'statement',
} as const;

interface TitleProps extends Pick<SlotTilesProps, 'imageConfig' | 'isEdit'> {
  isShowTitle?: boolean;
  /** The certificate exists as a booklet and as a card, and the driver says which he has. */
  isSupportCardZ?: boolean;
  /** True: the driver has the card. */
  cardZStatus?: boolean;
  cardZCallBack?: (isCard: boolean) => void;
}

interface SlotPickerProps extends TitleProps, SlotTilesProps, AttachmentTilesProps {
  mode?: typeof ModeType.Default;
}

interface FreePickerProps extends TitleProps, FreeTilesProps {
  mode: typeof ModeType.Task | typeof ModeType.Statement;
}

export type ImagePickerViewProps = SlotPickerProps | FreePickerProps;

const isFree = (props: ImagePickerViewProps): props is FreePickerProps =>
  props.mode === ModeType.Task || props.mode === ModeType.Statement;

/** The photos of a form. Each is uploaded at once; the owner keeps the file ids. */
export function ImagePickerView({ isEdit = true, isDeleteImg = true, ...others }: ImagePickerViewProps) {
  // With `privateTips` all pictures are hidden, so none of them can be changed.
  const props: ImagePickerViewProps = { ...others, isEdit: isEdit && !others.privateTips, isDeleteImg };
  const { mode, isShowTitle = true, imageConfig } = props;
  const hasTitle = isShowTitle && (isFree(props) ? mode === ModeType.Statement : Boolean(imageConfig?.length));
  return (
    <View style={styles.picker}>
      {hasTitle && (
        <Title
          {...props}
          text={t(
            mode === ModeType.Statement ? 'components.pemo_430' /* 车主申明 */ : 'components.max_112' /* 资质上传 */,
          )}
        />
      )}
      <View style={styles.tiles}>
        {isFree(props) ? (
          <FreeTiles {...props} />
        ) : (
          <>
            <SlotTiles {...props} />
            <AttachmentTiles {...props} />
          </>
        )}
      </View>
    </View>
  );
}

function Title({ text, isEdit, isSupportCardZ, cardZStatus, cardZCallBack }: TitleProps & { text: string }) {
  const otherForm = t(cardZStatus ? 'components.pemo_437_2' /* 本证 */ : 'components.pemo_437_3' /* 卡证 */);
  return (
    <View style={styles.bar}>
      <Text style={styles.title} role="heading">
        {text}
      </Text>
      {/* Switching empties the photos, which a form that cannot be edited would not get back. */}
      {isSupportCardZ && isEdit && (
        <Pressable accessibilityRole="button" style={styles.switch} onPress={() => cardZCallBack?.(!cardZStatus)}>
          <Text style={styles.switchText}>{t('components.pemo_437' /*  切换{{type}} */, { type: otherForm })}</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  picker: { paddingBottom: space.l, backgroundColor: colors.white },
  bar: {
    minHeight: 44,
    marginHorizontal: space.l,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  title: { ...textStyles.title, flex: 1 },
  switch: { minHeight: 44, justifyContent: 'center' },
  switchText: textStyles.link,
  tiles: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: space.s },
});

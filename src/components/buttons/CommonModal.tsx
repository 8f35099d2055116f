import { type ModalOptions, OnceTouch, Picture, px2dp, px2sp, radius, space } from 'orvik-app-basic-module';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { DialogContent } from '@/shell/modals/DialogBox';
import {
  type DialogBodyProps,
  type DialogConfig,
  layerOf,
  ModalCustomBody,
  ModalDialogBody,
  pressOf,
  titleOf,
} from '@/shell/modals/dialogConfig';
import { ButtonFace } from './ButtonFace';

export const CommonModalEnum = {
  /** Nothing is shown. */
  None: 'none',
  Alert: 'alert',
  Confirm: 'confirm',
  /** A sheet at the bottom, with a cross. */
  Popup: 'popup',
  /** A picture, a message and one button. */
  Tips: 'tips',
  Custom: 'custom',
} as const;

export interface CommonModalConfig extends DialogConfig {
  type?: (typeof CommonModalEnum)[keyof typeof CommonModalEnum];
}

/** The modal that a button shows before it acts; none for the kind `None`. */
export function commonModal(config: CommonModalConfig): ModalOptions | undefined {
  const { type = CommonModalEnum.None } = config;
  if (type === CommonModalEnum.None) return undefined;
  return {
    ...layerOf(config),
    position: type === CommonModalEnum.Popup ? 'bottom' : 'middle',
    content: (modal) => <Body config={config} modal={modal} />,
  };
}

function Body(dialog: DialogBodyProps<CommonModalConfig>) {
  switch (dialog.config.type) {
    case CommonModalEnum.Alert:
      return <ModalDialogBody {...dialog} canCancel={false} />;
    case CommonModalEnum.Confirm:
      return <ModalDialogBody {...dialog} canCancel />;
    case CommonModalEnum.Popup:
      return <PopupBody {...dialog} />;
    case CommonModalEnum.Custom:
      return <CustomBody {...dialog} />;
    default:
      return <TipsBody {...dialog} />;
  }
}

function PopupBody(dialog: DialogBodyProps) {
  const { config } = dialog;
  return (
    <View style={[styles.popup, { minHeight: config.height ?? 150 }, config.modalStyle]}>
      {!config.hideTitle && (
        <View style={styles.titleBar}>
          <OnceTouch style={styles.corner} aria-label={t('labels.close' /* 关闭 */)} onPress={pressOf(dialog)}>
            <Picture style={styles.cross} source={Images.common.close} tintColor={colors.text} />
          </OnceTouch>
          <Text role="heading" style={styles.title}>
            {titleOf(config)}
          </Text>
          <View style={styles.corner} />
        </View>
      )}
      <ScrollView contentContainerStyle={styles.popupContent} keyboardShouldPersistTaps="handled">
        <DialogContent>{config.content}</DialogContent>
      </ScrollView>
    </View>
  );
}

/** A tap on an empty part of the body closes the modal, like a tap on the backdrop. */
const CustomBody = ({ config, modal }: DialogBodyProps) => (
  <Pressable
    accessible={false}
    tabIndex={-1}
    onPress={() => config.blankBackPress !== false && modal.close(config.onCancel)}
  >
    <ModalCustomBody config={config} />
  </Pressable>
);

function TipsBody(dialog: DialogBodyProps) {
  const { config } = dialog;
  const lacksMessage = 'content' in config && !config.content;
  return (
    <View style={styles.tips}>
      <Picture style={styles.picture} source={Images.icon_tips_bg} />
      <ScrollView contentContainerStyle={styles.message}>
        {lacksMessage ? (
          <Text style={styles.failure}>{t('components.tip_38' /* 出错了！ */)}</Text>
        ) : (
          <DialogContent>{config.content}</DialogContent>
        )}
      </ScrollView>
      <ButtonFace
        type="main"
        place="card"
        text={t('components.tip_39' /* 确定 */)}
        onPress={pressOf(dialog, config.onSubmit)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  popup: {
    maxHeight: '90%',
    paddingBottom: AppGlobal.SafetyHeight,
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    backgroundColor: colors.white,
  },
  popupContent: { paddingHorizontal: space.l, paddingVertical: space.s },
  titleBar: { flexDirection: 'row', alignItems: 'center' },
  corner: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  cross: { width: px2dp(12), height: px2dp(12) },
  title: { ...textStyles.title, flex: 1, textAlign: 'center' },
  tips: {
    width: px2dp(320),
    minHeight: px2dp(280),
    maxHeight: '90%',
    paddingBottom: space.l,
    alignItems: 'center',
    borderRadius: radius.card,
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
  picture: { width: '100%', height: px2dp(140) },
  message: { paddingHorizontal: space.xl, paddingTop: space.l, paddingBottom: px2dp(29) },
  failure: { fontSize: px2sp(17), color: colors.text },
});

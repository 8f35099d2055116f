import { BOUNCE_TIME, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { Chips } from '@/components/Chips';
import { ImagePickerView, ModeType } from '@/components/CommonRow/fields/ImagePickerView';
import { CountedTextArea } from '@/components/CountedTextArea';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';
import { ExceptionForm } from './ExceptionForm';

const hints = [
  'language.ind_6' /* 为了帮助您更好的解决问题，请上传图片 */,
  'language.ind_7' /* 1、最多可上传2张图片，每张图片大小不超过2M */,
  'language.ind_8' /* 2、仅支持bmp、jpg、png、jpeg格式文… */,
] as const;

/** The driver tells the shipper what has gone wrong on the way. */
export default class Submitabnormal extends BasePage<SceneProps<'Submitabnormal'>> {
  private readonly form = new ExceptionForm(this.props.ConsignmentId, () => {
    this.props.callback?.();
    this.close();
  });

  override initData() {
    this.form.loadKinds();
  }

  override renderView() {
    const { form } = this;
    return (
      <Page
        titleBar={{ title: t('language.ind_17' /* 提交异常 */) }}
        isLocked={form.runner.isRunning}
        bottom={
          <ButtonRow>
            <BottomButton
              type="main"
              text={t('language.ind_14' /* 立即提交 */)}
              onceTouchTime={BOUNCE_TIME}
              isCanRequest={form.isCanRequest}
              onClick={form.send}
            />
          </ButtonRow>
        }
      >
        <Panel title={t('language.ind_11' /* 异常类型 */)}>
          <Chips
            chips={form.errorItems.map(({ title, id }) => ({ title, value: id }))}
            selected={form.errorType}
            onSelect={form.itemClick}
          />
        </Panel>
        <Panel title={t('language.ind_12' /* 异常描述 */)}>
          <View style={styles.inner}>
            <CountedTextArea
              placeholder={t('language.ind_13' /* 请输入异常描述 */)}
              maxLength={500}
              onChangeText={form.setDescription}
            />
          </View>
        </Panel>
        <Panel title={t('language.ind_16' /* 上传凭证 */)}>
          <ImagePickerView mode={ModeType.Task} maxLength={2} images={form.images} onChangeImages={form.setImages} />
        </Panel>
        <View style={styles.inner}>
          {hints.map((hint) => (
            <Text key={hint} style={styles.hint}>
              {t(hint)}
            </Text>
          ))}
        </View>
      </Page>
    );
  }
}

/** One of the page's three panels. All must be filled in, so each title has a star. */
const Panel = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.panel}>
    <Text style={styles.title}>
      <Text style={styles.star}>*</Text>
      {title}
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  // The chips and the photos have margins of their own.
  panel: { ...whiteCard, marginHorizontal: space.l, paddingHorizontal: 0, paddingBottom: 0, overflow: 'hidden' },
  title: { ...textStyles.title, paddingHorizontal: space.l },
  star: { color: colors.warning },
  inner: { paddingHorizontal: space.l, paddingVertical: space.m, rowGap: space.xs },
  hint: textStyles.note,
});

import { BOUNCE_TIME, px2dp } from 'orvik-app-basic-module';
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

const hints = ['language.ind_6', 'language.ind_7', 'language.ind_8'] as const;

/** The driver tells the shipper what has gone wrong on the way. */
export default class Submitabnormal extends BasePage<SceneProps<'Submitabnormal'>> {
  private readonly form = new ExceptionForm(this.props.ConsignmentId, () => {
    this.props.callback?.();
    this.close();
  });

  override initData() {
    this.form.loadKinds();
  }

  override clearData() {
    this.form.runner.hideLoading();
  }

  override renderView() {
    const { form } = this;
    return (
      <Page
        titleBar={{ title: t('language.ind_17') }}
        bottom={
          <ButtonRow>
            <BottomButton
              type="main"
              text={t('language.ind_14')}
              onceTouchTime={BOUNCE_TIME}
              isCanRequest={form.isCanRequest}
              onClick={form.send}
            />
          </ButtonRow>
        }
      >
        <Panel title={t('language.ind_11')}>
          <Chips
            chips={form.errorItems.map(({ title, id }) => ({ title, value: id }))}
            selected={form.errorType}
            onSelect={form.itemClick}
          />
        </Panel>
        <Panel title={t('language.ind_12')}>
          <View style={styles.inner}>
            <CountedTextArea placeholder={t('language.ind_13')} maxLength={500} onChangeText={form.setDescription} />
          </View>
        </Panel>
        <Panel title={t('language.ind_16')}>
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

/** All three must be filled in. */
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
  // The chips and the photos bring their own margins.
  panel: { ...whiteCard, marginHorizontal: px2dp(10), paddingHorizontal: 0, paddingBottom: 0, overflow: 'hidden' },
  title: { ...textStyles.title, paddingHorizontal: px2dp(16) },
  star: { color: colors.warning },
  inner: { paddingHorizontal: px2dp(16), paddingVertical: px2dp(12), rowGap: px2dp(4) },
  hint: textStyles.note,
});

import { computed } from 'mobx';
import { OnceTouch, Picture, px2dp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import type { ActionButtonProps } from '@/components/buttons/ActionButton';
import { CommonRow } from '@/components/CommonRow/CommonRow';
import type { FormRowConfig } from '@/components/CommonRow/rows';
import { takePhoto } from '@/components/photos/pickPhoto';
import type { TitleBarProps } from '@/components/TitleBar';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import type { CardForm } from './CardForm';
import type { CardRow, TypedRow } from './cardRows';

interface CardFormViewProps {
  titleBar: TitleBarProps;
  form: CardForm;
  /** Each function makes one row from the form's current values. */
  rows: readonly (() => FormRowConfig)[];
  /** A press on the button has an effect only if all rows are valid. */
  button: Pick<ActionButtonProps, 'text' | 'request' | 'runner' | 'onClick'>;
  /** Who provides the payment service. */
  note?: string;
}

/** The screen of a card's form: its rows, and below them its one button. */
export function CardFormView({ titleBar, form, rows, button, note }: CardFormViewProps) {
  const { runner, ...shown } = button;
  const buttons = [{ ...shown, isCanRequest: goOn }];
  return (
    <CommonRow
      navigation={titleBar}
      runner={runner}
      containerStyle={styles.page}
      formContainerType="ScrollView"
      valueChangedHandler={form.onChangeText}
      array={[
        ...rows.map(liveRow),
        { rowType: 'bottomView', hideRow: !note, bottomView: <ProviderNote text={note} /> },
        { rowType: 'buttonGroup', buttonGroup: [{ buttons }] },
      ]}
    />
  );
}

/** A row that is made again when a value that `make` reads has changed. So only this row is redrawn, not the page. */
function liveRow(make: () => FormRowConfig) {
  const made = computed(make);
  return new Proxy({} as FormRowConfig, {
    get: (_, key) => Reflect.get(made.get(), key),
    has: (_, key) => Reflect.has(made.get(), key),
    ownKeys: () => Reflect.ownKeys(made.get()),
    getOwnPropertyDescriptor: (_, key) => Reflect.getOwnPropertyDescriptor(made.get(), key),
  });
}

/** The `isCanRequest` of a form that checks nothing besides its rows. */
export const goOn = (next: () => void) => next();

export const providedBy = (provider: TextKey) =>
  t('labels.providedBy' /* 本项资金收付服务由{{provider}}提供 */, { provider: t(provider) });

export const ProviderNote = ({ text }: { text?: string }) => <Text style={styles.note}>{text}</Text>;

/** A row as the form engine takes it, with its texts and its current value. */
export const rowOf = (form: CardForm, row: CardRow): FormRowConfig =>
  'choice' in row ? { ...frameOf(row), ...row.choice(form) } : inputOf(form, row);

export function inputOf(form: CardForm, row: TypedRow): FormRowConfig<'input'> {
  const { check, hasCamera, ...input } = row;
  const { name } = row;
  return {
    ...input,
    ...frameOf(row),
    rowType: 'input',
    initValue: name === 'idNo' ? form.shownIdNo : form[name],
    editable: !(form.isHolderLocked && (name === 'cardholder' || name === 'idNo')),
    submitReg: check && ((text: string) => check.passes(text, form)),
    submitTip: check && t(check.tip),
    endView: hasCamera && <CameraButton form={form} />,
  };
}

const frameOf = ({ label, placeholder, isStar = true }: CardRow) => ({
  label: t(label),
  placeholder: t(placeholder),
  isStar,
  isRequired: true,
  editable: true,
});

const CameraButton = ({ form }: { form: CardForm }) => (
  <OnceTouch
    style={styles.camera}
    aria-label={t('labels.scanCard' /* 扫描银行卡 */)}
    onPress={() => takePhoto((cardNumber) => form.onChangeText('cardNumber', cardNumber.replace(/\s/g, '')))}
  >
    <Picture source={Images.common.camera_icon} style={styles.cameraIcon} resizeMode="contain" />
  </OnceTouch>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  note: { ...textStyles.note, paddingHorizontal: space.l, paddingBottom: space.s, textAlign: 'center' },
  camera: { minWidth: 44, minHeight: 44, alignItems: 'flex-end', justifyContent: 'center' },
  cameraIcon: { width: px2dp(22), height: px2dp(22) },
});

import { OnceTouch, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import type { FormRowConfig } from '@/components/CommonRow/rows';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import type { SceneProps } from '@/shell/base/scenes';
import { textStyles } from '@/shell/base/theme';
import { CardForm } from './CardForm';
import { CardFormView, rowOf } from './CardFormView';
import { addBankCard, cardRunner } from './cardRequests';
import { type CardRow, cardRows } from './cardRows';

/** The second of two steps in which a card is added: what the platform knows of it, and the phone that the bank has. */
export default class BankCardInfo extends BasePage<SceneProps<'BankCardInfo'>> {
  private readonly form = new CardForm({ card: { loginNo: this.props.historyData?.phoneNumber } });

  override renderView() {
    const { form } = this;
    const { cardInfo, historyData } = this.props;
    const phone: CardRow = {
      ...cardRows.phone,
      label: 'labels.phoneNumber' /* 手机号 */,
      placeholder: 'labels.enterCardPhone' /* 请输入银行预留手机号 */,
    };
    const rows: (() => FormRowConfig)[] = [
      () => fact(t('stores.ope_109' /* 银行名称 */), cardInfo.bankName),
      () => fact(t('labels.cardType' /* 卡类型 */), cardInfo.cardType_Text),
      () => rowOf(form, phone),
      () => ({ ...rowOf(form, cardRows.code), hideRow: !historyData }),
      () => ({ rowType: 'custom', render: () => <SmallPrint /> }),
    ];
    return (
      <CardFormView
        titleBar={{ title: t('labels.enterCardInfo' /* 填写银行卡信息 */) }}
        form={form}
        rows={rows}
        button={{ text: t('OpenAccountPA.stoo192_1' /* 确认 */), request: this.request, runner: cardRunner() }}
      />
    );
  }

  private readonly request = () => {
    const { cardNumber, cardInfo, historyData, screen } = this.props;
    const { cardholder, idNo, lostPhone, verifyCode } = this.form;
    return addBankCard(
      {
        cardType: 'personal',
        cardNumber,
        holderName: cardholder,
        phoneNumber: lostPhone,
        certificateNo: idNo,
        bankName: cardInfo.bankName,
        bankCode: cardInfo.bankCode,
        requestNo: historyData?.requestNo ?? '',
        verifyCode,
        bankAccount: cardNumber,
        customerName: cardholder,
        lostPhone,
      },
      { screen, page: this },
    );
  };
}

const fact = (label: string, initValue: string): FormRowConfig => ({
  rowType: 'input',
  label,
  initValue,
  editable: false,
});

const SmallPrint = () => (
  <View style={styles.smallPrint}>
    <Text style={textStyles.note}>
      {t('appDriverHint:toast.wallet_bank_card_row260' /* 银行预留手机号是办理银行卡时所填写的手机号码。手… */)}
    </Text>
    <OnceTouch style={styles.link} onPress={() => Actions.push('ComAgreement', { TypeId: 'bankAgreement' })}>
      <Text style={textStyles.link}>《{t('components.com_31' /* 绑定银行卡协议 */)}》</Text>
    </OnceTouch>
  </View>
);

const styles = StyleSheet.create({
  smallPrint: { paddingHorizontal: space.l, paddingTop: space.m },
  link: { minHeight: 44, alignSelf: 'flex-start', justifyContent: 'center' },
});

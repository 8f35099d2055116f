import { OnceTouch, space } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import type { SceneProps } from '@/shell/base/scenes';
import { textStyles } from '@/shell/base/theme';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { CardForm } from './CardForm';
import { CardFormView, inputOf } from './CardFormView';
import { getCardInfo } from './cardRequests';
import { cardRows, type TypedRow } from './cardRows';

/** The first of two steps in which a card is added: its number. */
export default class AddPersonalCard extends BasePage<SceneProps<'AddPersonalCard'>> {
  private readonly form = new CardForm({ card: { cardNumber: this.props.historyData?.cardNumber } });

  override renderView() {
    const { form } = this;
    const holder: TypedRow = {
      ...cardRows.holder,
      label: 'AddPersonalCard.bana7' /* 姓名 */,
      placeholder: 'AddPersonalCard.bana10' /* 请输入姓名 */,
    };
    const number: TypedRow = {
      ...cardRows.number,
      label: 'AddPersonalCard.bana21' /* 卡号 */,
      placeholder: 'AddPersonalCard.bana24' /* 请输入银行卡号 */,
    };
    const why = (
      <OnceTouch style={styles.why} onPress={this.explainHolder}>
        <Text style={textStyles.link}>{t('AddPersonalCard.bana126' /* 持卡人说明 */)}</Text>
      </OnceTouch>
    );
    return (
      <CardFormView
        titleBar={{ title: t('AddPersonalCard.bana60' /* 添加银行卡 */) }}
        form={form}
        rows={[() => ({ ...inputOf(form, holder), editable: false, endView: why }), () => inputOf(form, number)]}
        button={{ text: t('AddPersonalCard.bana43' /* 下一步 */), request: this.request }}
      />
    );
  }

  private readonly explainHolder = () =>
    this.showModal({
      type: ModalEnum.Alert,
      title: t('AddPersonalCard.bana126' /* 持卡人说明 */),
      content: t('AddPersonalCard.bana127' /* 为保证账户资金安全，只能绑定认证用户本人的银行卡 */),
      submitText: t('AddPersonalCard.bana128' /* 知道了 */),
    });

  private readonly request = () => {
    const { screen, historyData } = this.props;
    const { cardNumber } = this.form;
    return {
      ...getCardInfo(cardNumber, (cardInfo) =>
        Actions.push('BankCardInfo', { screen, historyData, cardNumber, cardInfo }),
      ),
      isWanted: () => this.isVisible,
    };
  };
}

const styles = StyleSheet.create({
  why: { minHeight: 44, paddingLeft: space.s, justifyContent: 'center' },
});

import { space } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BankCardFace } from '@/scene/pay/cardList/BankCardFace';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import type { SceneProps } from '@/shell/base/scenes';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';
import { PayStore } from '@/stores/wallet/PayStore';
import { editBank } from './cardProof';

/** One card, with the ways in which its channel lets it be changed. */
export default class BankDetails extends BasePage<SceneProps<'BankDetails'>> {
  override renderView() {
    const { channel } = PayCenterStore;
    const editIcon = (channel?.changeBank || channel?.editBank) && {
      rightIcon: Images.common.edit,
      rightIconLabel: t('language.ind_9' /* 修改 */),
      onRight: this.edit,
    };
    const exchange = channel?.keepsCard && (
      <SubmitButton text={t('pay.ban_216' /* 更换银行卡 */)} onClick={this.exchange} />
    );
    return (
      <Page titleBar={{ title: t('labels.cardDetails' /* 银行卡详情 */), ...editIcon }} bottom={exchange}>
        <View style={styles.card}>
          <BankCardFace card={this.props.bankCard} />
        </View>
      </Page>
    );
  }

  private readonly edit = () =>
    editBank({
      bankData: this.props.bankCard,
      updateBank: () => Actions.popTo(Actions.isOpen('NewBankList') ? 'NewBankList' : 'MainScreen'),
    });

  private readonly exchange = () => {
    const openForm = () => Actions.push('UpdateBankCard', { bankCard: this.props.bankCard });
    if (PayStore.accountBalance > 0)
      this.showModal({
        type: ModalEnum.Alert,
        content: t('labels.withdrawFirst' /* 钱包还有余额，请先提现再更换银行卡 */),
        onSubmit: openForm,
      });
    else openForm();
  };
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: space.l, paddingBottom: space.xl },
});

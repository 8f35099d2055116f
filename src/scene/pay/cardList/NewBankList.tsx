import { space } from 'orvik-app-basic-module';
import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import { StyleSheet, Text } from 'react-native';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { CardButton } from '@/components/buttons/CardButton';
import { EmptyStateEnum, EmptyStateView } from '@/components/EmptyStateView';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { BankCardItem } from '@/model/api';
import { PayCenter } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { LiveList } from '@/shell/base/LiveList';
import { textStyles } from '@/shell/base/theme';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';
import { PayStore } from '@/stores/wallet/PayStore';
import { jump2BindBank } from '@/stores/wallet/steps';
import { BankCardFace } from './BankCardFace';
import { CardActions } from './CardActions';

/** The driver's bank cards, each with what his channel lets him do with it. */
export default class NewBankList extends BasePage {
  private readonly list = new LiveList<BankCardItem>({
    request: ({ skipCount, maxResultCount }) =>
      PayCenter.getWalletService().getBankCardList({ skipCount, maxResultCount }),
    events: ['bankList', 'moneyMoved'],
  });
  private readonly actions = new CardActions(this);

  override initData() {
    this.disposeOnUnmount(...this.list.watch(this));
  }

  override renderView() {
    const hasRealName = PayCenterStore.getNodeJurisdiction('BankChannelIsCanUpdateIdCardInfo');
    const right = hasRealName && {
      rightTitle: t('pay.bank_249_2' /* 宝付实名信息 */),
      onRight: () => Actions.push('IDCardRelameName'),
    };
    const note = PayStore.getWalletChangelText;
    const isEmpty = this.list.pages > 0 && this.list.rows.length === 0;
    const add = PayCenterStore.channel?.addsToEmptyList && (
      <ButtonRow>
        <BottomButton type="main" text={t('pay.bal_333' /* 添加银行卡 */)} onClick={jump2BindBank} />
      </ButtonRow>
    );
    return (
      <Page
        titleBar={{ title: t('mine.myBank' /* 我的银行卡 */), ...right }}
        isScrolled={false}
        bottom={
          note && (
            <>
              <Text style={styles.note}>{note}</Text>
              {isEmpty && add}
            </>
          )
        }
      >
        <CommonList list={this.list} separator={null} renderItem={this.renderCard} emptyView={this.renderEmpty} />
      </Page>
    );
  }

  private readonly renderCard = ({ item }: ListItem<BankCardItem>) => (
    <BankCardFace card={item}>
      {this.actions.offeredFor(item).map(({ text, run }) => (
        <CardButton key={text} text={t(text)} onClick={run} />
      ))}
    </BankCardFace>
  );

  private readonly renderEmpty = () => (
    <EmptyStateView defaultConfig={{ type: EmptyStateEnum.No_Data, onClick: this.list.refresh }} />
  );
}

const styles = StyleSheet.create({
  note: { ...textStyles.note, padding: space.s, textAlign: 'center' },
});

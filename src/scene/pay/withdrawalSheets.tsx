import { px2dp, px2sp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { Sheet } from '@/components/Sheet';
import { TickedChoice } from '@/components/TickedChoice';
import { t } from '@/i18n/I18nManager';
import type { BankCardItem } from '@/model/api';
import { colors, textStyles } from '@/shell/base/theme';
import { ModalEnum, type PemoModalConfig } from '@/shell/modals/PemoModal';
import { balanceText } from '@/shell/settings/NumberFormat';
import { maskedCardNumber } from '@/utils/masks';
import { BankLogo } from './BankLogo';
import { ForgottenLink } from './ForgottenLink';
import { PasswordKeypad } from './PasswordKeypad';
import type { Withdrawal } from './withdrawal';

export const CardLine = ({ card: { bankIcon, bankName, cardNumber } }: { card: BankCardItem }) => (
  <View style={styles.card}>
    <BankLogo icon={bankIcon} />
    <View style={styles.names}>
      <Text style={textStyles.title}>{bankName}</Text>
      <Text style={textStyles.label}>{maskedCardNumber(cardNumber)}</Text>
    </View>
  </View>
);

export const cardSheet = (
  cards: readonly BankCardItem[],
  chosen: BankCardItem | undefined,
  onChoose: (card: BankCardItem) => void,
): PemoModalConfig => ({
  type: ModalEnum.Sheet,
  title: t('labels.chooseCard' /* 选择银行卡 */),
  content: (
    <Sheet title={t('labels.chooseCard' /* 选择银行卡 */)}>
      {cards.map((card) => (
        <TickedChoice key={card.id} isChosen={card === chosen} onPress={() => onChoose(card)}>
          <CardLine card={card} />
        </TickedChoice>
      ))}
    </Sheet>
  ),
});

export const passwordSheet = (
  { card, money }: Withdrawal,
  onEntered: (payPwd: string) => unknown,
  onForgotten: () => void,
): PemoModalConfig => ({
  type: ModalEnum.Sheet,
  title: t('labels.enterPayPwd' /* 请输入支付密码 */),
  content: (
    <Sheet title={t('labels.enterPayPwd' /* 请输入支付密码 */)}>
      <Text style={styles.amount}>
        {t('pay.bal_280' /* 提现金额{{cashMoney}}元 */, { cashMoney: balanceText(money) })}
      </Text>
      <Text style={styles.receiver}>{[card.bankName, maskedCardNumber(card.cardNumber)].join(' ')}</Text>
      <PasswordKeypad onEntered={onEntered}>
        <ForgottenLink onPress={onForgotten} />
      </PasswordKeypad>
    </Sheet>
  ),
});

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', columnGap: space.m },
  names: { flex: 1, rowGap: px2dp(2) },
  amount: { textAlign: 'center', fontSize: px2sp(20), fontWeight: 'bold', color: colors.text },
  receiver: { ...textStyles.label, marginTop: space.xs, marginBottom: space.l, textAlign: 'center' },
});

import { px2dp, px2sp, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { handleBankListCardCardData } from '@/components/cards/data/billCards';
import { t } from '@/i18n/I18nManager';
import type { BankCardItem } from '@/model/api';
import { BankLogo } from '@/scene/pay/BankLogo';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';

/** A bound card with its number masked; the children are its buttons. */
export function BankCardFace({ card, children }: { card: BankCardItem; children?: ReactNode }) {
  const shown = handleBankListCardCardData(card);
  if (!shown) return null;
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <BankLogo icon={card.bankIcon} />
        <View style={styles.names}>
          <Text style={textStyles.title}>{card.bankName}</Text>
          <Text style={textStyles.label}>{[shown.bankDescribe, shown.bankAccount].filter(Boolean).join(' · ')}</Text>
        </View>
        {!shown.isNormal && <Text style={styles.status}>{t('pay.car_18' /* 审核中 */)}</Text>}
      </View>
      <Text style={styles.number}>{shown.bankCardNumber}</Text>
      <View style={styles.buttons}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...whiteCard, padding: space.l, rowGap: space.m },
  head: { flexDirection: 'row', alignItems: 'center', columnGap: space.m },
  names: { flex: 1, rowGap: px2dp(2) },
  status: { ...textStyles.body, color: colors.warning },
  number: { fontSize: px2sp(20), letterSpacing: 1, color: colors.text },
  // The touch areas of the buttons are larger than what is seen of them.
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    columnGap: space.m,
    marginVertical: px2dp(-6),
  },
});

import { observer } from 'mobx-react-lite';
import { OnceTouch, px2sp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { Arrow } from '@/components/Arrow';
import { t } from '@/i18n/I18nManager';
import type { BasePage } from '@/shell/base/BasePage';
import { colors, textStyles } from '@/shell/base/theme';
import type { BillList } from './BillList';
import { showPayerSheet } from './showPayerSheet';

interface BillHeadProps {
  bills: BillList;
  page: Pick<BasePage, 'showModal' | 'hideModal'>;
}

/** Whose bills are shown, and what is still owed. */
export const BillHead = observer(({ bills, page }: BillHeadProps) => {
  const ink = { color: colors.onTheme };
  const { payerId, payerName } = bills.currentItem;
  const choosePayer = () => showPayerSheet(page, bills);
  return (
    <>
      <OnceTouch style={[styles.payer, isOnDark && styles.payerOnDark]} round={payerId} onPress={choosePayer}>
        <Text style={[styles.payerName, ink]} numberOfLines={1}>
          {payerName}
        </Text>
        <Arrow to="down" color={ink.color} />
      </OnceTouch>
      {/* Only one payer's debts can be listed. If there are several payers, the driver first chooses one. */}
      <OnceTouch style={styles.total} round={payerId} onPress={bills.debtorId ? bills.openTotal : choosePayer}>
        <Text style={[textStyles.body, ink]}>
          <Text style={styles.money}>{bills.totalMoney}</Text>
          {t('BillPage.row170' /* 元 */)}
        </Text>
        <View style={styles.badge}>
          <Text style={[textStyles.body, ink]}>
            {`${t('BillPage.row166_1' /* 未收款 */)} `}
            <Text style={styles.count}>{bills.consignmentCount}</Text>
            {` ${t('BillPage.row166_2' /* 单 */)}`}
          </Text>
        </View>
      </OnceTouch>
    </>
  );
});

const isOnDark = colors.onTheme === colors.white;

const styles = StyleSheet.create({
  payer: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    marginHorizontal: space.l,
    paddingHorizontal: space.m,
    borderRadius: radius.card,
    backgroundColor: 'rgba(255,255,255,0.5)',
  },
  payerOnDark: { backgroundColor: 'rgba(255,255,255,0.15)' },
  payerName: { ...textStyles.body, flex: 1 },
  total: { alignItems: 'center', paddingTop: space.m, rowGap: space.xs },
  money: { fontSize: px2sp(32), fontWeight: 'bold' },
  badge: {
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    borderRadius: radius.sheet,
    backgroundColor: 'rgba(255,255,255,0.22)',
  },
  count: { fontSize: px2sp(17) },
});

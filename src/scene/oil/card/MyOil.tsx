import { OnceTouch, Picture, radius, space } from 'orvik-app-basic-module';
import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import { StyleSheet, Text, View } from 'react-native';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { OwnOilCardItem } from '@/model/api';
import { balanceLine, ownCardList } from '@/scene/oil/ownCards';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { keepFresh } from '@/shell/base/reloads';
import { colors, textStyles } from '@/shell/base/theme';
import { captioned } from '@/utils/values';

/** The driver's fuel cards with their balances. */
export default class MyOil extends BasePage {
  private readonly cards = ownCardList();

  override initData() {
    this.disposeOnUnmount(...keepFresh(this, ['moneyMoved'], this.cards));
  }

  override renderView() {
    return (
      <Page titleBar={{ title: t('mine.myo_68' /* 我的油卡 */) }} isScrolled={false}>
        <CommonList list={this.cards} renderItem={renderCard} separator={null} />
      </Page>
    );
  }
}

const renderCard = ({ item: card }: ListItem<OwnOilCardItem>) => (
  <View style={styles.card} testID="oilCard">
    <Picture source={Images.oil.oil_item_bg} style={styles.ground} resizeMode="stretch" />
    <Text style={[textStyles.heading, styles.ink]}>{card.agentName}</Text>
    <Text style={[textStyles.body, styles.ink]}>{captioned(t('mine.myo_48' /* 油卡编号： */), card.cardNum)}</Text>
    <View style={styles.foot}>
      <Text style={styles.balance}>{balanceLine(card)}</Text>
      <OnceTouch
        style={styles.link}
        onPress={() => Actions.push('OilTransactionDetails', { cardNum: card.cardNum ?? '' })}
      >
        <Text style={styles.linkText}>{t('mine.myo_58' /* 交易明细 */)}</Text>
      </OnceTouch>
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: {
    marginTop: space.m,
    padding: space.l,
    paddingBottom: space.s,
    gap: space.m,
    borderRadius: radius.card,
    overflow: 'hidden',
  },
  ground: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, width: 'auto', height: 'auto' },
  ink: { color: colors.onTheme },
  foot: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  balance: { ...textStyles.title, color: colors.onTheme, flex: 1 },
  link: { minHeight: 44, justifyContent: 'center' },
  linkText: { ...textStyles.body, color: colors.onTheme, textDecorationLine: 'underline' },
});

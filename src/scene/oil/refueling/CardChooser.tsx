import { OnceTouch, space } from 'orvik-app-basic-module';
import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Arrow } from '@/components/Arrow';
import { Sheet } from '@/components/Sheet';
import { TickedChoice } from '@/components/TickedChoice';
import { t } from '@/i18n/I18nManager';
import type { OwnOilCardItem } from '@/model/api';
import { balanceLine, ownCardList } from '@/scene/oil/ownCards';
import { textStyles } from '@/shell/base/theme';
import { ModalEnum, usePemoModal } from '@/shell/modals/PemoModal';

interface ChooserProps {
  card: OwnOilCardItem;
  /** Also called for a tap on the card that is already chosen. */
  onPick: (card: OwnOilCardItem) => void;
}

/** Shows the card that pays, and offers the others. */
export function OilCardChooserRow({ card, onPick, disable }: ChooserProps & { disable?: boolean }) {
  const { showModal, hideModal } = usePemoModal();
  function pick(picked: OwnOilCardItem) {
    hideModal();
    onPick(picked);
  }
  return (
    <OnceTouch
      style={styles.row}
      disable={disable}
      onPress={() => showModal({ type: ModalEnum.Sheet, content: <OilCardChooserSheet card={card} onPick={pick} /> })}
    >
      <View style={[styles.texts, styles.lines]}>
        <Text style={textStyles.note}>{t('mine.sel_55' /* 本次加油付款油卡账户 */)}</Text>
        <Account card={card} />
      </View>
      <Arrow size={18} />
    </OnceTouch>
  );
}

function OilCardChooserSheet({ card: chosen, onPick }: ChooserProps) {
  const [cards] = useState(ownCardList);
  const renderCard = ({ item: card }: ListItem<OwnOilCardItem>) => (
    <TickedChoice isChosen={card.cardNum === chosen.cardNum} onPress={() => onPick(card)}>
      <Account card={card} />
    </TickedChoice>
  );
  return (
    <Sheet title={t('mine.oil_64' /* 选择本次加油付款油卡账户 */)} height={448} isScrolled={false}>
      <CommonList list={cards} renderItem={renderCard} separator={null} isMarginHorizontal={false} />
    </Sheet>
  );
}

const Account = ({ card }: { card: OwnOilCardItem }) => (
  <View style={styles.lines}>
    <Text style={textStyles.title}>{card.agentName}</Text>
    <Text style={textStyles.label}>{balanceLine(card)}</Text>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  texts: { flex: 1 },
  lines: { gap: space.xs },
});

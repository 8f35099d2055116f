import { OnceTouch, px2dp } from 'orvik-app-basic-module';
import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Arrow } from '../../../components/Arrow';
import { Sheet } from '../../../components/Sheet';
import { t } from '../../../i18n/I18nManager';
import type { OwnOilCardItem } from '../../../model/api';
import { Images } from '../../../shell/base/Images';
import { textStyles } from '../../../shell/base/theme';
import { ModalEnum, usePemoModal } from '../../../shell/modals/PemoModal';
import { balanceLine, ownCardsQuery } from '../ownCards';

interface ChooserProps {
  card: OwnOilCardItem;
  /** Also hears a tap on the card that is chosen already. */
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
      <View style={styles.texts}>
        <Text style={textStyles.note}>{t('mine.sel_55')}</Text>
        <Account card={card} />
      </View>
      <Arrow size={18} />
    </OnceTouch>
  );
}

function OilCardChooserSheet({ card: chosen, onPick }: ChooserProps) {
  const [query] = useState(ownCardsQuery);
  function renderCard({ item: card }: ListItem<OwnOilCardItem>) {
    const isChosen = card.cardNum === chosen.cardNum;
    return (
      <OnceTouch role="radio" aria-checked={isChosen} style={[styles.row, styles.choice]} onPress={() => onPick(card)}>
        <View style={styles.texts}>
          <Account card={card} />
        </View>
        {isChosen && <Image source={Images.common.check_selected} style={styles.icon} resizeMode="contain" />}
      </OnceTouch>
    );
  }
  return (
    <Sheet title={t('mine.oil_64')} height={448} isScrolled={false}>
      <CommonList {...query.listProps} renderItem={renderCard} separator={null} />
    </Sheet>
  );
}

const Account = ({ card }: { card: OwnOilCardItem }) => (
  <>
    <Text style={textStyles.title}>{card.agentName}</Text>
    <Text style={textStyles.label}>{balanceLine(card)}</Text>
  </>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: px2dp(10) },
  choice: { paddingVertical: px2dp(12) },
  texts: { flex: 1, gap: px2dp(4) },
  icon: { width: px2dp(18), height: px2dp(18) },
});

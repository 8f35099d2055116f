import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Modals, px2dp } from 'orvik-app-basic-module';
import { use, useEffect, useReducer } from 'react';
import { Keyboard, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { ButtonFace } from '@/components/buttons/ButtonFace';
import { ButtonStyles } from '@/components/buttons/ButtonStyles';
import { t } from '@/i18n/I18nManager';
import { OwnPlace } from '@/shell/base/seen';
import { AuthStateStore } from '@/stores/certification/certification';
import { type NodeKind, nextNode, nodeText, type WaybillProgress } from '@/stores/waybill/nodes';

const LOCK_TIME = 5000;

export interface NodeButtonProps {
  dataSource?: WaybillProgress;
  callBack?: (node: NodeKind) => void;
  /** For goods that the driver has yet to accept: the text is fixed, and a press calls `receipt`. */
  isSource?: boolean;
  receipt?: () => void;
  /** "main" is filled; anything else is the second look. */
  type?: string;
  /** At the foot of a page, where it fills what its `ButtonRow` leaves. Otherwise it has the size for a card. */
  isInBar?: boolean;
  /** A new value ends the lock that follows a press, as another node does. */
  round?: number;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/** Carries a waybill forward. Without a next node nothing is drawn. */
export const NodeButton = observer((props: NodeButtonProps) => {
  const { isSource, isInBar } = props;
  const returns = useReturns();
  const node = isSource ? 'accept' : nextNode(props.dataSource);
  if (!node) return null;

  const press = () => {
    Keyboard.dismiss();
    if (!AuthStateStore.isReject()) return;
    if (isSource) props.receipt?.();
    else props.callBack?.(node);
  };

  const [shape, label] = looks[isInBar ? 'bar' : 'card'][props.type === 'main' ? 'main' : 'other'];
  return (
    <ButtonFace
      text={isSource ? t('ReceiptPage.tabName' /* 接单 */) : nodeText(node)}
      isSmall={!isInBar}
      onceTouchTime={LOCK_TIME}
      round={`${node} ${props.round} ${returns}`}
      style={[shape, isInBar ? styles.bar : styles.card, props.style]}
      textStyle={[label, props.textStyle]}
      testID={props.testID}
      onPress={press}
    />
  );
});

/** Grows whenever what a press has opened is gone again: the next press is no repeat of the last. */
function useReturns() {
  const place = use(OwnPlace);
  const [returns, countReturn] = useReducer((count: number) => count + 1, 0);
  useEffect(
    () =>
      reaction(
        () => place.isSeen && Modals.open.length === 0,
        (isUncovered) => isUncovered && countReturn(),
      ),
    [place],
  );
  return returns;
}

const looks = {
  card: {
    main: [ButtonStyles.cardButtonMain, ButtonStyles.minMainText],
    other: [ButtonStyles.cardButtonAuxiliary, ButtonStyles.minAuxiliaryBlackText],
  },
  bar: {
    main: [ButtonStyles.twoButtonMain, ButtonStyles.maxMainText],
    other: [ButtonStyles.twoButtonAuxiliary, ButtonStyles.maxAuxiliaryText],
  },
} as const;

const styles = StyleSheet.create({
  card: { minWidth: px2dp(82) },
  bar: { flex: 1, width: 'auto' },
});

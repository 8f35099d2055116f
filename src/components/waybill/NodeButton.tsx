import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Modals } from 'orvik-app-basic-module';
import { use, useEffect, useReducer } from 'react';
import { Keyboard } from 'react-native';
import { ButtonFace } from '@/components/buttons/ButtonFace';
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
  /** At the foot of a page, where it fills what its `ButtonRow` leaves. Otherwise it has the size for a card. */
  isInBar?: boolean;
  /** A new value ends the lock that follows a press, as another node does. */
  round?: number;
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

  return (
    <ButtonFace
      text={isSource ? t('ReceiptPage.tabName' /* 接单 */) : nodeText(node)}
      type="main"
      place={isInBar ? 'row' : 'card'}
      onceTouchTime={LOCK_TIME}
      round={`${node} ${props.round} ${returns}`}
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
        () => place.isSeen && Modals.inSight.length === 0,
        (isUncovered) => isUncovered && countReturn(),
      ),
    [place],
  );
  return returns;
}

import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Modals } from 'orvik-app-basic-module';
import { use, useEffect, useReducer } from 'react';
import { Keyboard } from 'react-native';
import { ButtonFace } from '@/components/buttons/ButtonFace';
import { PagePlaceContext } from '@/shell/base/PagePlace';
import { AuthStateStore } from '@/stores/certification/certification';
import { type NodeKind, nextNode, nodeText, type WaybillProgress } from '@/stores/waybill/nodes';

const LOCK_TIME = 5000;

export interface NodeButtonProps {
  dataSource: WaybillProgress;
  callBack: (node: NodeKind) => void;
  /** At the foot of a page, where it fills what its `ButtonRow` leaves. Otherwise it has the size for a card. */
  isInBar?: boolean;
}

/** Carries a waybill forward. Without a next node nothing is drawn. */
export const NodeButton = observer(({ dataSource, callBack, isInBar }: NodeButtonProps) => {
  const returns = useReturns();
  const node = nextNode(dataSource);
  if (!node) return null;

  const press = () => {
    Keyboard.dismiss();
    if (AuthStateStore.isReject()) callBack(node);
  };

  return (
    <ButtonFace
      text={nodeText(node)}
      type="main"
      place={isInBar ? 'row' : 'card'}
      onceTouchTime={LOCK_TIME}
      round={`${node} ${returns}`}
      onPress={press}
    />
  );
});

/** Grows whenever what a press has opened is gone again: the next press is no repeat of the last. */
function useReturns() {
  const place = use(PagePlaceContext);
  const [returns, countReturn] = useReducer((count: number) => count + 1, 0);
  useEffect(
    () =>
      reaction(
        () => place.isVisible && Modals.inSight.length === 0,
        (isUncovered) => isUncovered && countReturn(),
      ),
    [place],
  );
  return returns;
}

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
  /** The button stands at the foot of a page and fills its `ButtonRow`. Otherwise it has the size for a card. */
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

/** Counts how often the driver has come back from what the button had opened. His next press is then no double tap. */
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

import { useState } from 'react';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { type RequestPair, RequestRunner } from '@/shell/base/RequestRunner';
import { colors } from '@/shell/base/theme';

export type Decision = 'audited' | 'auditReject';

interface DecisionButtonsProps {
  refuseText: string;
  acceptText: string;
  /** The decision that ends something: its button is red. */
  destructive: Decision;
  request(decision: Decision): RequestPair | undefined;
}

/** The buttons for no and yes. While one answer is being sent, the other can't be. */
export function DecisionButtons({ refuseText, acceptText, destructive, request }: DecisionButtonsProps) {
  const [runner] = useState(() => new RequestRunner());
  const button = (decision: Decision, text: string) => (
    <BottomButton
      type="main"
      text={text}
      color={decision === destructive ? colors.alert : undefined}
      runner={runner}
      request={() => request(decision)}
    />
  );
  return (
    <ButtonRow>
      {button('auditReject', refuseText)}
      {button('audited', acceptText)}
    </ButtonRow>
  );
}

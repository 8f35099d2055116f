import { useState } from 'react';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { type RequestPair, RequestRunner } from '@/shell/base/RequestRunner';
import { colors } from '@/shell/base/theme';

export type Decision = 'audited' | 'auditReject';

interface DecisionButtonsProps {
  refuseText: string;
  acceptText: string;
  request(decision: Decision): RequestPair | undefined;
}

/** No or yes. While one is on its way, the other cannot be sent. */
export function DecisionButtons({ refuseText, acceptText, request }: DecisionButtonsProps) {
  const [runner] = useState(() => new RequestRunner());
  return (
    <ButtonRow>
      <BottomButton
        type="main"
        text={refuseText}
        color={colors.alert}
        runner={runner}
        request={() => request('auditReject')}
      />
      <BottomButton type="main" text={acceptText} runner={runner} request={() => request('audited')} />
    </ButtonRow>
  );
}

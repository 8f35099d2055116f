import { useRef } from 'react';
import { PayCenter } from '../../../net/services';
import { inBackground } from '../../../shell/base/background';
import type { SceneProps } from '../../../shell/base/scenes';
import CommonWebPage from './CommonWebPage';

/** Where a driver allows deductions for his fleet. However he leaves, the platform is told to look whether he has. */
export default function BFWebPage(params: SceneProps<'BFWebPage'>) {
  const isTold = useRef(false);

  function tell() {
    if (isTold.current) return;
    isTold.current = true;
    inBackground(PayCenter.getWalletService().onSign_Pay_Entrusted({}), () => {});
  }

  function closeH5() {
    tell();
    params.closeH5?.();
  }

  return <CommonWebPage {...params} closeH5={closeH5} onGone={tell} />;
}

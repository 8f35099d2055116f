import { Failure } from 'orvik-app-basic-module';
import { useRef } from 'react';
import { PayCenter } from '@/net/services';
import { findAndOpen } from '@/shell/base/runners';
import type { SceneProps } from '@/shell/base/scenes';
import CommonWebPage from './CommonWebPage';

/**
 * The page on which a driver allows deductions for his fleet. However he leaves it, the platform is asked to check
 * whether he has signed.
 */
export default function BFWebPage(params: SceneProps<'BFWebPage'>) {
  const report = useRef<Promise<unknown>>(undefined);

  function tell() {
    report.current ??= PayCenter.getWalletService().onSign_Pay_Entrusted({}).catch(Failure.tell);
    return report.current;
  }

  /** The next step asks the platform whether the driver has signed, so the platform's check must have ended before. */
  const closeH5 = () => findAndOpen('deductions', tell, () => params.closeH5?.());

  return <CommonWebPage {...params} closeH5={closeH5} onGone={tell} />;
}

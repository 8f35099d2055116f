import { Failure } from 'orvik-app-basic-module';
import { useRef } from 'react';
import { PayCenter } from '@/net/services';
import { findAndOpen } from '@/shell/base/runners';
import type { SceneProps } from '@/shell/base/scenes';
import CommonWebPage from './CommonWebPage';

/** Where a driver allows deductions for his fleet. However he leaves, the platform is told to look whether he has. */
export default function BFWebPage(params: SceneProps<'BFWebPage'>) {
  const report = useRef<Promise<unknown>>(undefined);

  function tell() {
    report.current ??= PayCenter.getWalletService().onSign_Pay_Entrusted({}).catch(Failure.tell);
    return report.current;
  }

  /** Whoever goes on asks the platform whether he has signed, so it must have looked by then. */
  const closeH5 = () => findAndOpen('deductions', tell, () => params.closeH5?.());

  return <CommonWebPage {...params} closeH5={closeH5} onGone={tell} />;
}

import { Failure } from 'orvik-app-basic-module';
import { MissingRecord } from '@/components/MissingRecord';
import type { HelpCenterEnum } from '@/model/api';
import { AuthApi } from '@/net/services';
import { withToken } from '@/net/trustedHosts';
import type { Missing } from '@/shell/base/NeededRecord';
import { isSafeSource } from '@/utils/isSafeSource';
import { WebViewSwitch } from './lazyViews';

/** Where the help centre has this agreement. It fails when no address comes that may be shown. */
export async function addressOf(typeId: HelpCenterEnum) {
  const url = await AuthApi.getHelpCenterServerService().getHelpCenterToHtml({ typeId, accountType: 'driver' });
  if (!url || !isSafeSource(url)) throw new Failure('unanswered');
  return url;
}

interface AgreementTextProps {
  title: string;
  url: string | undefined;
  missing: Missing | undefined;
}

/** An agreement that is to be read on the page where it is agreed to. It fills its parent. */
export const AgreementText = ({ title, url = '', missing }: AgreementTextProps) =>
  missing ? (
    <MissingRecord {...missing} />
  ) : (
    <WebViewSwitch url={withToken(url, 'Token')} title={title} showTitleBar={false} onTitleBack={stay} />
  );

/** An agreement may ask to be closed once it is read. The driver has yet to agree to it, below. */
const stay = () => {};

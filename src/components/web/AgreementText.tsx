import { Failure } from 'orvik-app-basic-module';
import { MissingRecord } from '@/components/MissingRecord';
import type { HelpCenterEnum } from '@/model/api';
import { AuthApi } from '@/net/services';
import { withToken } from '@/net/trustedHosts';
import type { Missing } from '@/shell/base/NeededRecord';
import { isSafeSource } from '@/utils/isSafeSource';
import { WebViewSwitch } from './lazyViews';

/** Loads the agreement's address in the help centre. Fails if there is none, or one that must not be shown. */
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

/** The agreement's page may ask to be closed at its end. It stays, as the driver has yet to agree below it. */
const stay = () => {};

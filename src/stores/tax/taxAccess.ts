import { Failure, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail, TaxUploadInfo } from '@/model/api';
import { AuthApi, BillReview } from '@/net/services';
import { taxKit } from '@/platform/taxKit';
import { inBackground } from '@/shell/base/background';
import { session } from '@/shell/base/session';
import { AuthStateStore } from '@/stores/certification/certification';
import { isSupportInvoice, isTaxChannel, TaxChannel } from './taxChannel';
import { failureKinds, NodeType } from './taxNodes';

type Access = Partial<Pick<TaxUploadInfo, 't_MemberID' | 't_LoingKey' | 't_LoginSecret' | 't_BaseUrl'>>;

/** The owner of a waybill that names none. */
const FIRST_OWNER = 'O1';
const reportingAreas: readonly unknown[] = ['alct56', 'liaoningAisino'];

/** The result of the operation. If it fails, the driver is told why, and the result is `otherwise`. */
export async function settled<Result>(operation: () => Promise<Result>, otherwise: Result) {
  try {
    return await operation();
  } catch (reason) {
    Failure.tell(reason);
    return otherwise;
  }
}

export function giveUp(message: string): never {
  throw new Failure('refused').tell(message);
}

export const nodeFailure = (node: string) =>
  t('appDriverHint:toast.taxInformationNodeError' /* 运单税务{{node}}失败，请联系管理员! */, { node });

export const tellSuccess = (node: NodeType) =>
  Toast.success(t('appDriverHint:toast.taxInformationSuccess' /* 运单税务{{tempStr}}成功! */, { tempStr: node }));

/** The tax kit's answer. A refusal is reported to the platform, and told to the driver if there is a `message`. */
export async function unlessRefused<Answer>(
  call: Promise<Answer>,
  { node, waybill, message }: { node: NodeType; waybill?: ConsignmentDetail; message?: string },
) {
  const [end] = await session.during(Promise.allSettled([call]));
  if (end.status === 'fulfilled') return end.value;
  const failure = { consignmentId: waybill?.id, msgEnum: failureKinds[node], msg: String(end.reason?.message ?? '') };
  inBackground(BillReview.getTaxBusinessServiceProxy().sendAlctTaxMsg(failure), () => {});
  return giveUp(message ?? '');
}

export const ownerConfigOf = ({ belong }: ConsignmentDetail) =>
  AuthApi.getAgentConfigService().getAlctConfig(belong || FIRST_OWNER);

/** Registers the driver with the kit, unless this waybill is not reported at all: then false. */
export async function register(waybill: ConsignmentDetail, node: NodeType) {
  if (!isSupportInvoice()) return false;
  const owner = await ownerConfigOf(waybill);
  if (!reportingAreas.includes(owner?.taxUploadConfigArea)) return false;
  await registerWith(owner, node, waybill);
  return true;
}

/** Invoices belong to no waybill, so the operator's own access is used. */
export const registerList = async () => registerWith(await operatorAccess(), NodeType.开票);

async function registerWith(access: Access, node: NodeType, waybill?: ConsignmentDetail) {
  const { t_MemberID: enterpriseCode, t_LoingKey, t_LoginSecret, t_BaseUrl: openApiUrl } = access;
  // The driver's ID number and the secret go to this address.
  if (!enterpriseCode || !t_LoingKey || !t_LoginSecret || !openApiUrl || !/^https:\/\//i.test(openApiUrl)) {
    return giveUp(t('appDriverHint:toast.configTaxInformation' /* 请配置运单税务资料! */));
  }
  const operator = await operatorAccess();
  const isAnLian = isTaxChannel(TaxChannel.AnLian);
  const registration = {
    driverIdentity: AuthStateStore.getRoleIDNo(),
    enterpriseCode,
    appIdentity: (isAnLian ? operator.app_LoingKey : operator.t_LoingKey) ?? '',
    appKey: (isAnLian ? operator.app_LoginSecret : operator.t_LoginSecret) ?? '',
    openApiUrl,
  };
  const refusal = { node, waybill, message: t('appDriverHint:toast.checkDriverError' /* 验证企业应用与司机失败! */) };
  await unlessRefused(taxKit.call('requestPermissions'), refusal);
  await unlessRefused(taxKit.call('register', registration), refusal);
}

/** The secrets are in memory only, and only on a device that reports. */
let held: { certification: unknown; access: Promise<Partial<TaxUploadInfo>> } | undefined;

/** Asked for at the first need, and again once the driver's certification has been loaded anew. */
function operatorAccess() {
  const certification = AuthStateStore.ownCertification.record;
  if (held && held.certification === certification) return held.access;
  const access = AuthApi.getAgentConfigService()
    .getTaxUploadInfo()
    .then((answer) => answer ?? {});
  held = { certification, access };
  access.catch(() => {
    if (held?.access === access) held = undefined;
  });
  return access;
}

session.register({
  reset() {
    held = undefined;
  },
});

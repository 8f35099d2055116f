import { ApiTokenService } from 'orvik-app-basic-module';
import { Platform } from 'react-native';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail } from '@/model/api';
import { nativeShell } from '@/platform/nativeShell';
import { session } from '@/shell/base/session';
import { appProfile, ChannelConfig } from '@/utils/appProfile';

const { mapChannel } = ChannelConfig;
const isBaidu = mapChannel === 'baidu';
const isIOS = Platform.OS === 'ios';

/** How often positions are taken and sent, in the service's own unit. */
const COLLECTION = isBaidu ? (isIOS ? 8 : 30) : 5;
const REPORTING = isBaidu ? 120 : 30;
const SERVICEID = isBaidu ? appProfile.yingYanId : appProfile.lieYingId;

/** The waybill whose way is recorded, and the name under which the service knows its vehicle. */
let tracked: { waybill: ConsignmentDetail; entityName: string } | undefined;

/** From now on the way of this waybill is recorded, and no other's. */
export function recordTrajectoryOf(waybill: ConsignmentDetail, entityName: string) {
  tracked = { waybill, entityName };
  nativeShell.saveProgressTask(true);
  startTrajectory();
}

/** The id of the waybill whose way is recorded. */
export const recordedWaybill = () => tracked?.waybill.id;

/** Ends the recording; given a waybill's id, only if it is that waybill's. */
export function StopService(consignmentId?: string) {
  if (consignmentId && tracked && consignmentId !== tracked.waybill.id) return;
  tracked = undefined;
  nativeShell.stopTrajectory();
  nativeShell.saveProgressTask(false);
}

/** Starts the service again, which the phone may have ended; does nothing without a waybill or a driver. */
export function startTrajectory() {
  const token = ApiTokenService.getToken();
  if (!token || !tracked) return;
  const { waybill, entityName } = tracked;
  const [billCode, carrierTel] = [waybill.billCode ?? '', waybill.carrierTel ?? ''];
  const track = [waybill.id, Number(waybill.trackID) || 0, Number(waybill.tid) || 0];
  if (isIOS) {
    const settings = [entityName, COLLECTION, REPORTING, token, billCode, carrierTel];
    nativeShell.startTrajectory(...settings, ...(mapChannel === 'gaode' ? track.map(String) : []));
    return;
  }
  const { appName } = appProfile;
  const driverApp = appName + t('commons.ind_41' /* 司机端 */);
  const notices = [
    driverApp,
    appName + t('commons.ind_42' /* 在运行 */),
    driverApp,
    appName + t('commons.ind_44' /* 后台定位正在运行 */),
  ];
  nativeShell.startTrajectory(
    SERVICEID,
    entityName,
    COLLECTION,
    REPORTING,
    ...notices,
    token,
    billCode,
    carrierTel,
    ...track,
  );
}

session.register({ reset: () => StopService() });

import { ApiTokenService } from 'orvik-app-basic-module';
import { Platform } from 'react-native';
import { t } from '../../i18n/I18nManager';
import { shell } from '../../platform/shell';
import { appProfile, ChannelConfig } from '../../utils/appProfile';

const { mapChannel } = ChannelConfig;
const isBaidu = mapChannel === 'baidu';
const isIOS = Platform.OS === 'ios';

/** How often positions are taken and sent, in the service's own unit. */
const COLLECTION = isBaidu ? (isIOS ? 8 : 30) : 5;
const REPORTING = isBaidu ? 120 : 30;
const SERVICEID = isBaidu ? appProfile.yingYanId : appProfile.lieYingId;

export interface RecordedWaybill {
  /** Name under which its way is recorded; empty when it is not to be. */
  entityName: string;
  billCode: string;
  carrierTel: string;
  consignmentId: string;
  trackId: number;
  terminalId: number;
}

let underWay: RecordedWaybill | undefined;

/** From now on this is the waybill under way. */
export function recordTrajectoryOf(waybill: RecordedWaybill) {
  underWay = waybill;
  startTrajectory();
}

/** Records the way of the waybill under way; does nothing without one or without a driver. */
export function startTrajectory() {
  const token = ApiTokenService.getToken();
  if (!token || !underWay?.entityName) return;
  const { entityName, billCode, carrierTel, consignmentId, trackId, terminalId } = underWay;
  const track = [consignmentId, trackId, terminalId];
  if (isIOS) {
    const settings = [entityName, COLLECTION, REPORTING, token, billCode, carrierTel];
    shell.startTrajectory(...settings, ...(mapChannel === 'gaode' ? track.map(String) : []));
    return;
  }
  const { appName } = appProfile;
  const driverApp = appName + t('commons.ind_41');
  const notices = [driverApp, appName + t('commons.ind_42'), driverApp, appName + t('commons.ind_44')];
  shell.startTrajectory(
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

export function StopService() {
  underWay = undefined;
  shell.stopTrajectory();
}

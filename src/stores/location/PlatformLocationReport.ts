import { ApiTokenService, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail } from '@/model/api';
import { nativeShell } from '@/platform/nativeShell';
import { RecordLoader } from '@/shell/base/background';
import { perSession } from '@/shell/base/runners';
import { session } from '@/shell/base/session';
import { LocationInit, type ReportingConfig } from '@/shell/settings/LocationInit';
import { AuthStateStore } from '@/stores/certification/certification';
import { getGuidByAd } from './AreaCodeLookup';
import type { Place } from './place';

type Report = (config: ReportingConfig) => void;

interface Reporting {
  /** The reports that wait for the enterprise's codes, in the order in which they are due. */
  reports: Map<'start' | 'resume' | 'stop', Report>;
  loader: RecordLoader<ReportingConfig | undefined>;
  /** The report was begun or resumed since the client started, and has not ended since. */
  isRunning: boolean;
}

/** Tells the national freight monitoring, through its kit, when goods leave and when they are delivered. */
export const PlatformLocationReport = {
  upload(isStart: boolean, waybill: ConsignmentDetail, place: Place) {
    whenConfigured(waybill.id, isStart ? 'start' : 'stop', (config) => {
      const { uploadDeliveryDistrictCode: startCode, uploadReceivingDistrictCode: endCode } = waybill;
      if (!startCode || !endCode)
        return void Toast.fail(
          t('appDriverHint:toast.unitError' /* 提货单位或者收货单位格式存在问题，请联系管理员！ */),
        );
      const payload = {
        ...identity(waybill, config),
        ...route(waybill),
        ...whereabouts(place, isStart ? startCode : endCode),
        token: ApiTokenService.getToken(),
        consignmentId: waybill.id,
        status: isStart ? 'onRoad' : 'acceptance',
        startCode,
        endCode,
        sendCount: '1',
        alreadySendCount: '0',
      };
      if (isStart) nativeShell.startLocation(payload);
      else nativeShell.stopLocation(payload);
    });
  },

  isRunning: (id: string) => reportingOf(id).isRunning,

  /** For a waybill that was under way before the client started. */
  resume(waybill: ConsignmentDetail) {
    whenConfigured(waybill.id, 'resume', (config) =>
      nativeShell.updateLocation({ ...config, ...identity(waybill, config) }),
    );
  },
};

/** A report waits until the enterprise's codes are known. If they can't be loaded, the client asks for them again. */
function whenConfigured(id: string, kind: 'start' | 'resume' | 'stop', report: Report) {
  const reporting = reportingOf(id);
  // A report that is due once more moves to the end.
  reporting.reports.delete(kind);
  reporting.reports.set(kind, report);
  reporting.isRunning = kind !== 'stop';
  const { current } = session;
  void reporting.loader.load().then((hasCome) => {
    if (!hasCome && current === session.current)
      Toast.fail(t('appDriverHint:toast.getTrajectoryReportingInfoError' /* 获取运营商的省平台资料失败 */));
  });
}

const reportingOf = perSession((id: string) => {
  const reporting: Reporting = {
    reports: new Map(),
    loader: new RecordLoader(
      () => LocationInit.getEnterPriseReporting(id),
      (config) => {
        const due = [...reporting.reports.values()];
        reporting.reports.clear();
        if (config) for (const report of due) report(config);
        else reporting.isRunning = false;
      },
    ),
    isRunning: false,
  };
  return reporting;
});

const text = (value: string | number | null | undefined) => String(value ?? '');

const identity = ({ billCode, trackKey }: ConsignmentDetail, config: ReportingConfig) => ({
  enterpriseSenderCode: config.enterpriseCode,
  appSecurity: config.safetyCode,
  environment: config.environment,
  shippingNoteNumber: text(billCode),
  serialNumber: '0000',
  vehicleNumber: text(trackKey),
  driverName: AuthStateStore.getRoleName(),
});

const route = (waybill: ConsignmentDetail) => ({
  startLocationText: text(waybill.uploadFullDeliveryAddress),
  startLongitude: text(waybill.uploadDeliveryLongitude),
  startLatitude: text(waybill.uploadDeliveryLatitude),
  endLocationText: text(waybill.uploadFullReceivingAddress),
  endLongitude: text(waybill.uploadReceivingLongitude),
  endLatitude: text(waybill.uploadReceivingLatitude),
});

/** What the position lacks is taken from the place where the driver should be: that of loading or of unloading. */
function whereabouts({ adcode, province, city, district, address, longitude, latitude }: Place, districtCode: string) {
  const area = getGuidByAd(districtCode);
  return {
    ...area,
    areaName: province ? [province, city, district].join('/') : area.areaName,
    realAdCode: adcode && !adcode.includes('null') ? adcode : districtCode,
    address: address.replace('(null)', ''),
    longitude: String(longitude ?? 0),
    latitude: String(latitude ?? 0),
  };
}

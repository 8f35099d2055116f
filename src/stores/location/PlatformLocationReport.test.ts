import { Failure, Toast } from 'orvik-app-basic-module';
import type { ConsignmentDetail } from '@/model/api';
import { AuthApi } from '@/net/services';
import { nativeShell } from '@/platform/nativeShell';
import { session } from '@/shell/base/session';
import { getGuidByAd } from './AreaCodeLookup';
import { AreaStore } from './AreaStore';
import { PlatformLocationReport } from './PlatformLocationReport';
import { unknownPlace } from './place';

const area = (code: string, name: string, ...childrens: ReturnType<typeof AreaStore.getArea>) => ({
  id: `id-${code}`,
  code,
  name,
  childrens: [...childrens],
});

AreaStore.tree = [
  area(
    '370000',
    '山东省',
    area('370100', '济南市', area('370101', '市辖区'), area('370102', '历下区')),
    area('370200', '青岛市', area('370211', '黄岛区')),
    area('370300', '淄博市'),
  ),
];

test.each([
  ['370102', '山东省/济南市/历下区', 'id-370102'],
  ['370100', '山东省/济南市/市辖区', 'id-370101'],
  ['370299', '山东省/青岛市/青岛市', 'id-370200'],
  ['370302', '山东省', ''],
  ['130102', '', ''],
  ['3701020', '', ''],
])('the area with the code %s is "%s"', (code, areaName, districtID) => {
  expect(getGuidByAd(code)).toMatchObject({ areaName, districtID });
});

describe('while the codes of the enterprise cannot be read', () => {
  const codes = {
    isOpenTrackReport: true,
    enterpriseCode: '3701',
    androidSafetyCode: 'safe',
    dataUploadType: 'test',
  } as const;
  const waybill = { id: '1', uploadDeliveryDistrictCode: '370102', uploadReceivingDistrictCode: '370211' };
  const reported = jest.fn();

  beforeEach(async () => {
    jest.useFakeTimers();
    jest.spyOn(console, 'info').mockImplementation();
    session.end();
    reported.mockClear();
    Object.assign(nativeShell, { startLocation: reported, stopLocation: reported });
    const ask = jest
      .spyOn(AuthApi.getEnterpriseService(), 'getEnterPriseReporting')
      .mockRejectedValue(new Failure('refused'));
    PlatformLocationReport.upload(true, waybill as ConsignmentDetail, {
      ...unknownPlace,
      adcode: 'null',
      address: '(null)',
    });
    ask.mockResolvedValue(null);
    PlatformLocationReport.upload(false, waybill as ConsignmentDetail, unknownPlace);
    await jest.advanceTimersByTimeAsync(1000);
    ask.mockResolvedValue(codes);
  });

  test('reports wait, and are then made once and in their order', async () => {
    expect([reported.mock.calls, Toast.message?.text]).toEqual([[], '获取运营商的省平台资料失败']);
    await jest.advanceTimersByTimeAsync(600_000);
    expect(reported.mock.calls.flat()).toMatchObject([
      { status: 'onRoad', enterpriseSenderCode: '3701', realAdCode: '370102', address: '', longitude: '0' },
      { status: 'acceptance', appSecurity: 'safe', realAdCode: '370211', areaName: '山东省/青岛市/黄岛区' },
    ]);
  });

  test('a report that was taken up again after the arrival still ends with the signing', async () => {
    const updated = jest.spyOn(nativeShell, 'updateLocation').mockImplementation();
    PlatformLocationReport.resume(waybill as ConsignmentDetail);
    PlatformLocationReport.upload(false, waybill as ConsignmentDetail, unknownPlace);
    await jest.advanceTimersByTimeAsync(600_000);
    const [resumed = Infinity] = updated.mock.invocationCallOrder;
    expect(reported.mock.invocationCallOrder.at(-1)).toBeGreaterThan(resumed);
  });

  test('a log-out ends the waiting', async () => {
    session.end();
    await jest.advanceTimersByTimeAsync(600_000);
    expect(reported).not.toHaveBeenCalled();
  });
});

import { EnterpriseServiceProxy } from '../../src/net/proxies/drivers';
import { type Driver, roleId } from '../account/records';
import { answer } from '../answer';
import { given } from '../needs';
import { found } from '../refusal';
import type { PlatformState } from '../state';

/** Another driver's waybill is refused like one that does not exist. */
export const ownWaybill = (state: PlatformState, driver: Driver, waybillId: string) =>
  found(state.waybills.find(({ id, driverId }) => id === waybillId && driverId === roleId(driver)));

export const waybillAnswers = [
  answer(EnterpriseServiceProxy)({
    getEnterPriseReporting: {
      needs: { consignmentId: given },
      reply: () => ({
        isOpenTrackReport: true,
        enterpriseCode: '37010001',
        androidSafetyCode: 'android-test-code',
        iosSafetyCode: 'ios-test-code',
        dataUploadType: 'test',
      }),
    },
  }),
];

import { EtcInvoiceServiceProxy } from '@/net/proxies/billing';
import { HelpCenterServerServiceProxy, SettingServiceProxy } from '@/net/proxies/configuration';
import { DriverServiceProxy } from '@/net/proxies/drivers';
import { AgreementInfoServiceServiceProxy, AgreementServiceProxy } from '@/net/proxies/waybills';
import { answer } from '../answer';
import { isFleetContract } from '../fleet/records';
import { given } from '../needs';
import { found } from '../refusal';
import type { PlatformState } from '../state';
import { contractFile } from './records';

/** A waybill gets its contract when it is accepted, if the operator wants that, and else when it is loaded. */
function hasContract(state: PlatformState, billCode: string) {
  const { status = 'waitAccept' } = found(state.waybillWithCode(billCode));
  const isSignedAtOnce = state.settings.business.AcceptConsignmentAndSign === '1';
  return !['waitAccept', ...(isSignedAtOnce ? [] : ['goingLoad', 'loadable'])].includes(status);
}

/** What a driver agrees to when he takes or loads a waybill. */
export const contractAnswers = [
  answer(SettingServiceProxy)({
    getLogisticsSetting: ({ state }) => ({
      items: [{ key: 'StartedAgreementItem', value: state.settings.contracts === 'off' ? '' : '1,6' }],
    }),
  }),
  answer(AgreementServiceProxy)({
    getAgreementConfigForCarrier2Driver: ({ state: { settings } }) => ({
      isFake: settings.contracts === 'template',
      helpCenter_Carrier2DriverAgreement_IsEnable: settings.contracts === 'template',
      agreementTemplate_IsEnable: settings.contracts === 'generated',
    }),
    previewAgreementBySysCode: {
      needs: { AgreementTypeEnum: 'platformCarriertoDriverAgreement', SysCode: given, isFundCollectionTreaty: false },
      reply({ state, query }) {
        found(state.waybillWithCode(query.SysCode));
        const isFake = state.settings.contracts !== 'generated';
        return { isFake, fileBase64Str: isFake ? '' : Buffer.from(contractFile().bytes).toString('base64') };
      },
    },
  }),
  answer(AgreementInfoServiceServiceProxy)({
    hasAgreement: {
      needs: { billcode: given },
      reply: ({ state, query }) => ({
        hasAgreement: isFleetContract(state, query.billcode) || hasContract(state, query.billcode),
      }),
    },
    hasDriverAgreement: {
      needs: { plateNumber: given, driverName: given, driverMobile: given },
      reply: ({ state, query }) => ({ status: state.ownerStatements.has(query.plateNumber), msg: '' }),
    },
  }),
  answer(DriverServiceProxy)({
    generateDriverAgreement: {
      needs: { driverId: given, carId: given },
      reply({ state, body }) {
        const waybill = state.waybills.find((one) => one.driverId === body.driverId && one.vehicleId === body.carId);
        state.ownerStatements.add(found(waybill).plateNumber ?? '');
      },
    },
  }),
  answer(HelpCenterServerServiceProxy)({
    getSafetyNoticeStatus: ({ state }) => Number(state.settings.business.IsOpenSafetyNotice),
  }),
  answer(EtcInvoiceServiceProxy)({
    etcAuthConfirm: { needs: { carrierOrderId: given }, reply: ({ state }) => state.settings.etcDeclaration === 'on' },
  }),
];

import { DriverServiceProxy } from '@/net/proxies/drivers';
import { OcrServiceServiceProxy } from '@/net/proxies/files';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { given } from '../needs';
import { refused } from '../refusal';
import type { PlatformState } from '../state';
import { type Paper, readingOf } from './readings';

interface PictureCall {
  state: PlatformState;
  driver: Driver;
  query: { baseImg: string };
}

/** The picture must be one that can be fetched by its link. */
function read<Name extends Paper>(paper: Name, { state, driver, query }: PictureCall) {
  const link = new URLSearchParams(query.baseImg.split('?')[1]);
  const canFetch = state.driverWithToken(link.get('token') ?? '') && state.files.has(link.get('Id') ?? '');
  if (!canFetch) throw refused('图片无法识别');
  return readingOf(paper, state, driver);
}

const reads = <Name extends Paper>(paper: Name) => ({
  needs: { baseImg: given } as const,
  reply: (call: PictureCall) => read(paper, call),
});

export const recognitionAnswers = [
  answer(OcrServiceServiceProxy)({
    idCardOcrByUrl: {
      needs: { baseImg: given, type: [0, 1] },
      reply: (call) => ({ data: read(call.query.type === '1' ? 'idCardBack' : 'idCardFace', call) }),
    },
    driverOcrByUrl: reads('driverLicence'),
    reverseOfDriverLicenseOcrByUrl: reads('driverLicenceSecond'),
    qualificationOcrByUrl: reads('qualification'),
    drivinglicenseOcrByUrl: reads('vehicleLicence'),
    reverseOfDrivingLicenseOcrByUrl: reads('vehicleLicenceSecond'),
    drivinglicenseBFuOcr: reads('vehicleLicenceSecondBack'),
    roadTransportLicenseOcrByUrl: reads('transportCertificate'),
    bankCardOcrByUrl: reads('bankCard'),
    receiptOcrByUrl: reads('receipt'),
    vatInvoiceByUrl: reads('invoice'),
  }),
  answer(DriverServiceProxy)({ getRepeatedCarConfig: () => true }),
];

import { DriverServiceProxy } from '../../src/net/proxies/drivers';
import { OcrServiceServiceProxy } from '../../src/net/proxies/files';
import { answer } from '../answer';
import { refused } from '../refusal';
import type { PlatformState } from '../state';

/** Nothing is read here: a picture that can be fetched by its link gives these fields, whatever it shows. */
const reads =
  <Fields>(fields: Fields) =>
  ({ state, query }: { state: PlatformState; query: { baseImg?: string } }) => {
    const link = new URLSearchParams(query.baseImg?.split('?')[1]);
    const canFetch = state.driverWithToken(link.get('token') ?? '') && state.files.has(link.get('Id') ?? '');
    if (!canFetch) throw refused('图片无法识别');
    return fields;
  };

const idCardFace = { name: '赵志强', id: '370112198803154517', address: '山东省济南市历城区工业北路88号' };
const idCardBack = { valid_from: '2018.03.20', valid_to: '2038.03.20' };

export const recognitionAnswers = [
  answer(OcrServiceServiceProxy)({
    idCardOcrByUrl: (call) => reads({ data: call.query.type === '1' ? idCardBack : idCardFace })(call),
    drivinglicenseOcrByUrl: reads({ number: '鲁A8K356', name: '山东鲁运物流有限公司', vehicle_type: '重型半挂牵引车' }),
    vatInvoiceByUrl: reads({ subtotal_amount: '353.98', subtotal_tax: '46.02' }),
  }),
  answer(DriverServiceProxy)({ getRepeatedCarConfig: () => true }),
];

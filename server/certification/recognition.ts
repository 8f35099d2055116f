import { DriverServiceProxy } from '../../src/net/proxies/drivers';
import { OcrServiceServiceProxy } from '../../src/net/proxies/files';
import { answer } from '../answer';
import { given } from '../needs';
import { refused } from '../refusal';
import type { PlatformState } from '../state';

/** Nothing is read here: a picture that can be fetched by its link gives the same fields, whatever it shows. */
function fetchPicture(state: PlatformState, address: string) {
  const link = new URLSearchParams(address.split('?')[1]);
  const canFetch = state.driverWithToken(link.get('token') ?? '') && state.files.has(link.get('Id') ?? '');
  if (!canFetch) throw refused('图片无法识别');
}

const reads = <Fields>(fields: Fields) => ({
  needs: { baseImg: given } as const,
  reply({ state, query }: { state: PlatformState; query: { baseImg: string } }) {
    fetchPicture(state, query.baseImg);
    return fields;
  },
});

const idCardFace = { name: '赵志强', id: '370112198803154517', address: '山东省济南市历城区工业北路88号' };
const idCardBack = { valid_from: '2018.03.20', valid_to: '2038.03.20' };

export const recognitionAnswers = [
  answer(OcrServiceServiceProxy)({
    idCardOcrByUrl: {
      needs: { baseImg: given, type: [0, 1] },
      reply: ({ state, query }) => {
        fetchPicture(state, query.baseImg);
        return { data: query.type === '1' ? idCardBack : idCardFace };
      },
    },
    drivinglicenseOcrByUrl: reads({ number: '鲁A8K356', name: '山东鲁运物流有限公司', vehicle_type: '重型半挂牵引车' }),
    vatInvoiceByUrl: reads({ subtotal_amount: '353.98', subtotal_tax: '46.02' }),
  }),
  answer(DriverServiceProxy)({ getRepeatedCarConfig: () => true }),
];

import { payBills } from '../bill/settling';
import { audit } from '../certification/audit';
import { decideOffers } from '../goods/offers';
import { found } from '../refusal';
import { PlatformState } from '../state';
import { assignWaybill } from '../waybill/assignments';
import { review } from '../waybill/reviews';

const [CERTIFIED, ON_THE_ROAD] = ['13800000001', '13800000002'];

function bid(state: PlatformState, phone: string, verdict: 'won' | 'lost') {
  found(state.offers[0]).terms.driverScrambleStatus = 'priced';
  decideOffers(state, phone, verdict);
}

test.each<[title: string, phone: string, happen: (state: PlatformState, phone: string) => unknown]>([
  ['新运单', CERTIFIED, assignWaybill],
  ['司机认证已通过', CERTIFIED, (state, phone) => audit(state, phone, 'driver', 'audited')],
  ['司机证件照过期自动打回', CERTIFIED, (state, phone) => audit(state, phone, 'driver', 'auditRepulse')],
  ['已派单', CERTIFIED, (state, phone) => bid(state, phone, 'won')],
  ['未中标', CERTIFIED, (state, phone) => bid(state, phone, 'lost')],
  ['装货被退回', ON_THE_ROAD, (state, phone) => review(state, phone, 'refuseLoading')],
  ['回单被退回', CERTIFIED, (state, phone) => review(state, phone, 'refuseReceipt')],
  ['运费到账', CERTIFIED, (state, phone) => payBills(state, found(state.driverWithPhone(phone)))],
])('the message "%s" is left for %s, and he hears of it', (title, phone, happen) => {
  const push = jest.fn();
  const state = new PlatformState({ push });
  happen(state, phone);
  expect(state.messages[0]).toMatchObject({ title, driverId: state.driverWithPhone(phone)?.user.personID });
  expect(state.messages[0]?.content).not.toMatch(/undefined|NaN/);
  expect(push).toHaveBeenCalledWith(phone, { method: 'Auth.NewWebMessage' });
});

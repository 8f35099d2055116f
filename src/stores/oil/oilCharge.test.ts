import { Toast } from 'orvik-app-basic-module';
import { AppEventEmitter } from '@/shell/base/events';
import { receiveValidation, showPayment } from './oilCharge';

const heard: unknown[] = [];
AppEventEmitter.addListener('oilPayment', (news) => heard.push(news));

afterEach(() => void heard.splice(0));

test('a validation without a code is no refusal', () => {
  receiveValidation({ code: null, message: null });
  expect(heard).toEqual([]);
});

test('the code of a validation may be a text', () => {
  for (const code of ['0', '7']) receiveValidation({ code });
  expect(heard).toEqual([{ state: 'accepted' }, { state: 'refused' }]);
});

test('a payment is told once, however late its push comes', () => {
  for (const orderId of ['first', 'second', 'first']) showPayment(orderId);
  expect(heard).toHaveLength(2);
  expect(Toast.message?.text).toBe('支付成功');
});

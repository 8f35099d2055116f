import { Failure } from 'orvik-app-basic-module';
import { AuthApi } from '@/net/services';
import { LoginStore } from '@/stores/account/LoginStore';
import { AuthStateStore } from '@/stores/certification/certification';
import { handleStatus, isResting } from './orderSwitch';

const settled = () => new Promise((resolve) => setTimeout(resolve));

test('a driver who rests after all can take orders again, though nobody had answered when he began to', async () => {
  jest.spyOn(AuthStateStore, 'isCanSkip').mockReturnValue(true);
  jest.spyOn(LoginStore.userLoader, 'loadOrThrow').mockRejectedValue(new Failure('unanswered'));
  const send = jest.spyOn(AuthApi.getDriverServiceProxyService(), 'updateOrderRateStatus');
  send.mockRejectedValueOnce(new Failure('unanswered')).mockResolvedValue(true);
  handleStatus();
  await settled();
  LoginStore.setOrderReceivStatus('resting');
  for (const _press of ['back to work', 'to rest again']) {
    handleStatus();
    await settled();
  }
  expect(send.mock.calls.map(([body]) => body?.orderReceivStatus)).toEqual(['resting', 'orderReceiving', 'resting']);
});

test('after a dead line the next press lets him rest', async () => {
  jest.spyOn(AuthStateStore, 'isCanSkip').mockReturnValue(true);
  LoginStore.setOrderReceivStatus('orderReceiving');
  jest.spyOn(LoginStore.userLoader, 'loadOrThrow').mockRejectedValueOnce(new Failure('unanswered')).mockResolvedValue();
  const send = jest.spyOn(AuthApi.getDriverServiceProxyService(), 'updateOrderRateStatus');
  send.mockRejectedValueOnce(new Failure('unanswered')).mockResolvedValue(true);
  for (const _press of ['on the dead line', 'later']) {
    handleStatus();
    await settled();
  }
  expect(isResting()).toBe(true);
});

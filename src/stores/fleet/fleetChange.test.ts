import { Toast } from 'orvik-app-basic-module';
import { transformResult } from '@/net/replies';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { fleetChange } from './fleetChange';

test('when the fleet cannot be asked for either, the driver reads only that nobody knows', async () => {
  const timeOut = () => transformResult('ApplyDriverTeam', { kind: 'timeout' }, '') as Promise<never>;
  await new RequestRunner().run(() => fleetChange({ send: timeOut, isMade: timeOut, done() {} }));
  expect(Toast.messages.map(({ text }) => text)).toEqual(['网络不佳，暂时无法确认是否已提交，请稍后再点一次']);
});

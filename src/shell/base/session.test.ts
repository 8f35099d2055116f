import { ApiTokenService } from 'orvik-app-basic-module';
import type { UserInfo } from '@/model/api';
import { session } from './session';

const user = { accountName: '13800000001' } as UserInfo;

async function comeLate(meanwhile = () => {}) {
  const member = { open: jest.fn(), load: jest.fn(), configure: jest.fn() };
  session.register(member);
  meanwhile();
  await Promise.resolve();
  return [member.open.mock.calls.length, member.load.mock.calls, member.configure.mock.calls.length];
}

test('a store that comes late gets what the others got, once, and nothing of a driver who has left', async () => {
  session.begin('token');
  expect(await comeLate(() => session.configure())).toEqual([0, [], 1]);
  session.open();
  expect(await comeLate()).toEqual([1, [], 1]);
  session.load(user);
  expect(await comeLate(() => session.load(user))).toEqual([1, [[user]], 1]);
  expect(await comeLate(() => session.end())).toEqual([0, [], 0]);
  expect(await comeLate()).toEqual([0, [], 0]);
});

test('a login on top of another one forgets the former driver first; a first login forgets nothing', () => {
  const reset = jest.fn();
  session.end();
  session.register({ reset });
  session.begin('first');
  session.open();
  expect(reset).not.toHaveBeenCalled();
  session.begin('second');
  expect([reset.mock.calls.length, ApiTokenService.getToken()]).toEqual([1, 'second']);
});

test('a store that cannot forget its driver keeps no other from it', () => {
  const reset = jest.fn();
  const broken = () => {
    throw new Error();
  };
  for (const member of [{ reset: broken }, { reset }]) session.register(member);
  session.end();
  expect(reset).toHaveBeenCalled();
});

import { Toast } from 'orvik-app-basic-module';
import { AuthApi } from '../../net/services';
import { session } from '../base/session';
import { LocationInit } from './LocationInit';

test.each([
  ['gives the fallback and a message', () => {}, 1, '获取运营商的省平台资料失败'],
  ['does nothing after a log-out', () => session.end(), 0, undefined],
])('a failed request for the reporting settings %s', async (_name, meanwhile, calls, message) => {
  jest.spyOn(AuthApi.getEnterpriseService(), 'getEnterPriseReporting').mockRejectedValue([]);
  Toast.hideAll();
  const callback = jest.fn();
  const asking = LocationInit.getEnterPriseReporting('1', callback);
  meanwhile();
  await asking;
  expect([callback.mock.calls.length, Toast.message?.text, Toast.loadings]).toEqual([calls, message, []]);
});

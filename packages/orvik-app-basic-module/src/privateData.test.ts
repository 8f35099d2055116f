import { ApiTokenService } from './ApiTokenService';
import { BugsnagHelper } from './BugsnagHelper';

const notify = jest.fn();

beforeAll(() => {
  BugsnagHelper.init(() => ({ notify }));
  ApiTokenService.setToken('eyJ.token');
});

test.each([
  ['cannot load https://p/GetFile?token=old&Id=7 (404)', 'cannot load https://p/GetFile (404)'],
  ['{"url":"https://p/a?phone=138","code":1}', '{"url":"https://p/a","code":1}'],
  ['at draw (https://p/entry.js?platform=web:12:34)', 'at draw (https://p/entry.js:12:34)'],
  ['Bearer eyJ.token was refused', 'Bearer *** was refused'],
  ['13812345678, 11010119900307425X, 6222021234567890123', '***, ***, ***'],
  ['password e10adc3949ba59abbe56e057f20f883e', 'password ***'],
  ['at index-e10adc3949ba59abbe56e057f20f883e.js:1:20', 'at index-e10adc3949ba59abbe56e057f20f883e.js:1:20'],
  ['at index-e10adc3949ba59abbe56e057f20f883e.hbc:1:20', 'at index-e10adc3949ba59abbe56e057f20f883e.hbc:1:20'],
])('%s is reported as %s', (text, reported) => {
  BugsnagHelper.notify(Object.assign(new TypeError(text), { stack: text }));
  const { name, message, stack } = notify.mock.lastCall[0];
  expect([name, message, stack]).toEqual(['TypeError', reported, reported]);
});

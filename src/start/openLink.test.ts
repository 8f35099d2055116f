import { ScanResultHandler } from '@/stores/grab/ScanResultHandler';
import { AppInit } from './AppInit';
import { openLink } from './openLink';

test.each([
  ['', [], 1],
  ['token', [['7']], 0],
])(
  'with the login "%s", which a locked phone did not give at the start, goods are opened: %j',
  async (token, opened, logins) => {
    localStorage.setItem('Admin-Token', token);
    AppInit.hasLeftSplash = true;
    const open = jest.spyOn(ScanResultHandler, 'queryIsOverdue').mockReset();
    const toLogin = jest.spyOn(AppInit, 'toLogin').mockReset();
    openLink({ host: 'findGoods', id: '7' });
    await new Promise((settled) => setTimeout(settled, 50));
    expect([open.mock.calls, toLogin.mock.calls.length]).toEqual([opened, logins]);
  },
);

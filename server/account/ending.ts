import { AccountServiceProxy } from '@/net/proxies/account';
import { answer } from '../answer';
import { refused } from '../refusal';
import type { PlatformState } from '../state';
import type { Driver } from './records';

function end(state: PlatformState, driver: Driver, how: Driver['ending']) {
  driver.ending = how;
  state.closeSessionsOf(driver.phone);
}

export const endingAnswers = [
  answer(AccountServiceProxy)({
    cancellAccountStatus: ({ state, driver }) => {
      if ((driver.shipOwner ?? driver.papers)?.auditState !== 'audited') throw refused('未认证账号，不能禁用');
      end(state, driver, 'disabled');
    },
    cancellationAccount: {
      needs: { userType: 'driver' },
      reply: ({ state, driver }) => {
        if (state.settings.business.CancellationUser !== '1') throw refused('平台未开放账号注销');
        end(state, driver, 'closed');
        return true;
      },
    },
  }),
];

import { when } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { runnerOf } from '@/shell/base/runners';
import { session } from '@/shell/base/session';
import { ServerSettingStore } from '@/shell/settings/ServerSettingStore';
import { SignAgainStore } from './SignAgainStore';

const agreements = BillReview.getAgreementService();
const waybills = BillReview.getConsignmentService();
const first = '您与平台有需要重新补签的合同，请进行补签';
const inVain = '重签合同失败，重新签署';

test('by hand, the notice changes its words only once the signing page has ended and nothing is signed', async () => {
  const list = jest.spyOn(waybills, 'getListOfDriver').mockResolvedValue({ items: [{ id: '1', billCode: 'YD1' }] });
  const findPage = jest.spyOn(agreements, 'getTolvaDriverSignUrl').mockResolvedValue('https://sign.test');
  const open = jest.spyOn(Actions, 'push').mockReturnValue(undefined);
  jest.spyOn(ServerSettingStore, 'getTolvaDriverSign').mockResolvedValue(true);
  jest.spyOn(agreements, 'diverBeginSignAgreementAgain').mockResolvedValue({ needSign: true });
  jest.spyOn(agreements, 'checkTolvaDriverSign').mockResolvedValue(false);
  session.begin('token');
  SignAgainStore.ask('YD1');

  const said: string[][] = [];
  async function press(leave?: 'callBack' | 'onBack') {
    Toast.hideMessages();
    await SignAgainStore.clickYes();
    const page = open.mock.lastCall?.[1] as Record<'callBack' | 'onBack', () => void> | undefined;
    if (leave) page?.[leave]();
    await when(() => !runnerOf('contract').isRunning);
    said.push([SignAgainStore.tipsContent, ...Toast.messages.map(({ text }) => text)]);
  }
  list.mockRejectedValueOnce(new Failure('refused', '服务器内部错误'));
  await press();
  findPage.mockResolvedValueOnce('');
  await press();
  await press('onBack');
  await press('callBack');
  await press('onBack');
  expect(said).toEqual([
    [first, '服务器内部错误', '获取单据详情失败'],
    [first, '获取手写签名地址失败'],
    [first],
    [inVain],
    [inVain],
  ]);
});

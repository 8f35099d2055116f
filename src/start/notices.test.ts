import { runInAction, when } from 'mobx';
import { Modals } from 'orvik-app-basic-module';
import type { DriverAuthRecord } from '@/model/api';
import { BillReview } from '@/net/services';
import { UpgradeClient } from '@/net/UpgradeClient';
import { Actions } from '@/shell/base/Actions';
import type { SceneKey } from '@/shell/base/scenes';
import { session } from '@/shell/base/session';
import { currentNotice, GlobalModalStore } from '@/shell/modals/notices';
import { AgreementStore } from '@/shell/settings/AgreementStore';
import { ServerSettingStore } from '@/shell/settings/ServerSettingStore';
import { UpdateStore } from '@/shell/settings/UpdateStore';
import { DriverAuthStore } from '@/stores/certification/certification';
import { GuideStore } from '@/stores/notices/guides';
import { ReminderStore } from '@/stores/notices/ReminderStore';
import { SignAgainStore } from '@/stores/notices/SignAgainStore';
import { OilCardStore } from '@/stores/oil/OilCardStore';
import { notices } from './notices';

jest.mock('@/platform/updater', () => ({ updater: { appSource: { kind: 'updateServer' } } }));

const current = () => currentNotice(notices)?.name;
const goTo = (scene: SceneKey) => jest.spyOn(Actions, 'currentScene', 'get').mockReturnValue(scene);

/** In the order in which the driver sees them, with what he does about each. */
const closers = {
  update: () => UpdateStore.current?.close(),
  privacy: () => AgreementStore.setAgreementShowStatus(false),
  guide: () => GuideStore.next(),
  signAgain: () => SignAgainStore.ask(),
  oilCard: () => OilCardStore.setCard({}),
  certificateReturn: () => ReminderStore.closeCertificateReturn(),
  carDisabled: () => ReminderStore.closeCarDisable(),
  expiredDocuments: () => ReminderStore.closeExpiredDocuments(),
  certification: () => ReminderStore.closeAuthTips(),
};

beforeEach(async () => {
  goTo('MainScreen');
  session.end();
  runInAction(() => Object.assign(DriverAuthStore, { record: { auditState: 'auditReject' } as DriverAuthRecord }));
  jest.spyOn(UpgradeClient, 'autoUpdate').mockResolvedValue({ code: 1, forceUpdate: true });
  await UpdateStore.checkUpdate();
  await new Promise((settled) => setTimeout(settled));
  AgreementStore.setAgreementShowStatus(true);
  GuideStore.show({ guideType: 'ReceivingOrder', x: 0, y: 0, width: 0, height: 0, pageX: 0, pageY: 0 });
  SignAgainStore.ask('YD1');
  OilCardStore.setCard({ isUnfinished: true });
  runInAction(() =>
    Object.assign(ReminderStore, { isCertificateReturn: true, isCarDisable: true, expireTips: '过期' }),
  );
});

test("a log-out lowers all but the device's", () => {
  expect(notices.filter(({ isDue }) => !isDue())).toEqual([]);
  session.end();
  expect(notices.filter(({ isDue }) => isDue())).toEqual(notices.filter(({ belongsTo }) => belongsTo === 'device'));
});

test("only the device's cover the login screen, and no guide covers a dialog", () => {
  const seen = () => notices.filter((notice) => currentNotice([notice])).map(({ name }) => name);
  expect(seen()).toEqual(Object.keys(closers));
  for (const isAppWide of [false, true]) {
    const dialog = Modals.show({ content: () => null, isAppWide });
    expect(seen()).toEqual(Object.keys(closers).filter((name) => name !== 'guide'));
    dialog.close();
  }
  goTo('LoginScreen');
  expect(seen()).toEqual(['update', 'privacy']);
});

test('none is shown while the client starts', () => {
  GlobalModalStore.setCanShowGloabalModal(false);
  expect(current()).toBeUndefined();
  GlobalModalStore.setCanShowGloabalModal(true);
});

test('when all are due they come one after the other', () => {
  for (const [name, close] of Object.entries(closers)) {
    expect(current()).toBe(name);
    close();
  }
  expect(current()).toBeUndefined();
});

test('each contract to sign again is asked for in its turn, and one that was put off comes last', async () => {
  const agreements = BillReview.getAgreementService();
  jest.spyOn(ServerSettingStore, 'getTolvaDriverSign').mockResolvedValue(false);
  jest.spyOn(agreements, 'diverBeginSignAgreementAgain').mockResolvedValue({ needSign: true });
  const sign = jest.spyOn(agreements, 'signAgreementAgainByDriver').mockResolvedValue({ code: 0, message: '' });
  sign.mockResolvedValueOnce({ code: 1, message: '' });
  session.begin('token');
  session.open();
  for (const billCode of ['YD1', 'YD2']) SignAgainStore.handleSignAgreementAgain(billCode);
  const isShown = () => SignAgainStore.isShowSignAgreementAgain;
  await when(isShown);
  await SignAgainStore.clickYes();
  SignAgainStore.putOff();
  expect(isShown()).toBe(false);
  SignAgainStore.restore();
  await when(isShown);
  while (isShown()) await SignAgainStore.clickYes();
  expect(sign.mock.calls.map(([{ sysCode }]) => sysCode)).toEqual(['YD1', 'YD2', 'YD1']);
});

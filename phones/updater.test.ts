import { checkForUpdateAsync, reloadAsync } from 'expo-updates';
import { Toast } from 'orvik-app-basic-module';
import { consent } from '@/platform/consent';
import { updater } from '@/platform/updater';
import { type Offer, Update } from '@/shell/settings/Update';
import { UpdateStore } from '@/shell/settings/UpdateStore';
import { buildSwitches } from '@/utils/appProfile';

jest.mock('expo-updates', () => ({
  isEnabled: true,
  manifest: { extra: { label: 'v7' } },
  checkForUpdateAsync: jest.fn(async () => ({ manifest: {} })),
  addUpdatesStateChangeListener: () => ({ remove() {} }),
  fetchUpdateAsync: () => new Promise((end) => setTimeout(end, 60_000, { isNew: true })),
  reloadAsync: jest.fn(),
}));

test.each([
  ['restarts the client of a driver who waits for it', false, 1],
  ['leaves it to the next start when he has put it off, though it was offered again', true, 0],
])('a forced script that comes slowly %s', async (_, isClosed, restarts) => {
  jest.useFakeTimers();
  jest.mocked(reloadAsync).mockClear();
  consent.grant();
  const bundle = await updater.findScript();
  const offer: Offer = { force: true, install: async (transfer) => bundle?.install(transfer) };
  const update = new Update();
  update.propose(offer);
  void update.install();
  await jest.advanceTimersByTimeAsync(30_000);
  expect(update.offer?.force).toBe(false);
  if (isClosed) update.close();
  update.propose(offer);
  await jest.advanceTimersByTimeAsync(30_000);
  expect([jest.mocked(reloadAsync).mock.calls.length, Toast.message]).toEqual([restarts, undefined]);
  jest.useRealTimers();
});

test('a newer script that was bundled without IS_UPDATE still asks for the next: else nobody could take it back', async () => {
  Object.assign(buildSwitches, { is_update: false });
  jest.mocked(checkForUpdateAsync).mockClear();
  consent.grant();
  await UpdateStore.checkUpdate();
  expect(checkForUpdateAsync).toHaveBeenCalledTimes(1);
});

import { fireEvent, screen } from '@testing-library/react-native/pure';
import { StorageKeys } from '@/model/StorageKeys';
import testIds from '@/model/testIds.json';
import { drivers } from '../e2e/client';
import { coal } from '../server/goods/records';
import { waybill } from '../server/waybill/records';
import { button, press, sees, startClient, until, withId } from './client';
import { files, platform } from './device';

const copies = 'file:///document/UnsentPhotos';
const copied = () => [...files.keys()].filter((file) => file.startsWith(copies));

test('a driver loads with a photo from his camera, one from before the phone ended the client, and the ticks that are asked of him', async () => {
  const { settings, waybills } = platform.state;
  Object.assign(settings, { contracts: 'template', etcDeclaration: 'on' });
  settings.business.DriverAcceptNode = '2';
  const record = waybill(900, drivers.certified, coal, { status: 'loadable' });
  waybills.unshift(record);
  files.set('file:///slip.jpg', new Uint8Array([0xff, 0xd8, 1]));
  files.set(`${copies}/earlier.jpg`, new Uint8Array([0xff, 0xd8, 2]));
  const draft = {
    key: `${record.id} load `,
    photos: { onRoad: { unsent: ['earlier.jpg'] } },
  };
  await startClient({ as: drivers.certified, stored: { [StorageKeys.LOAD_DATA]: JSON.stringify([draft]) } });

  await sees('《货物运输合同》');
  await sees('ETC');
  await until(() => expect(platform.state.files.size).toBe(1));
  platform.state.switches.add({ path: 'UploadFile', wait: 1000, once: true });
  for (const name of ['添加照片', '拍照', '快门', '使用照片']) await press(button(name));
  await until(() => expect(copied()).toHaveLength(1));
  await until(() => expect(platform.state.files.size).toBe(2));
  await until(() => expect(copied()).toEqual([]));
  fireEvent.changeText(screen.getByTestId(testIds.TestTask.loadWeightText), '31.5');
  for (const name of [/重要提示/, /货物运输合同/]) await press(() => screen.getByRole('checkbox', { name }));
  await press(withId(testIds.TestTask.loadWeightButton));
  await until(() => expect(record).toMatchObject({ status: 'onRoad', loadingAmount: 31.5 }));
});

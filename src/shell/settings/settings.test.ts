import { ServerSettingStore } from './ServerSettingStore';
import { settings, takeSettings } from './settings';

test('each setting reaches its fields by its rule', () => {
  ServerSettingStore.setData([
    { key: 'DriverAcceptNode', value: '2' },
    { key: 'DriverAcceptNode', value: '1' },
    { key: 'DirverStatementKey', value: '物流;运输;' },
    { key: 'CarEvaluate', value: '0,1' },
    { key: 'OpenedVehiclesType', value: '10' },
    { key: 'CarLoadUpper', value: '49' },
  ]);
  expect(settings).toMatchObject({
    isSkipDriverAcceptNode: true,
    keyArray: ['物流', '运输'],
    isAddCarEvaluate: true,
    isFangCarEvaluate: true,
    isShowShip: false,
    isOpenOverdueDispatch: false,
    carMaximumTonnage: '49',
    isOpenGallery: true,
  });
});

test('settings that were not sent, or sent as nothing, harm no other', () => {
  ServerSettingStore.setData([
    { key: 'DirverStatementKey', value: null as never },
    { key: 'GuaCheAuthIsOpen', value: '1' },
  ]);
  expect(settings).toMatchObject({ keyArray: [], isShowShip: true, guaCheAuthIsOpen: true, isAddCarEvaluate: false });
});

test('the driver settings keep what a later answer leaves out, and never take the first tab back', () => {
  takeSettings('driver', new Map(Object.entries({ AuthTruckTeamWay: '1', DriverAppFirstTab: '2' })));
  takeSettings('driver', new Map(Object.entries({ DriverAppFirstTab: '1' })));
  expect(settings).toMatchObject({ isOpenAuthTruckTeamWay: true, currentClickPosition: 1 });
});

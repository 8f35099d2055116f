import { ServerSettingStore } from './ServerSettingStore';

const { storeObj, localObj } = ServerSettingStore;

test('each setting reaches its fields by its rule', () => {
  ServerSettingStore.setData([
    { key: 'DriverAcceptNode', value: '2' },
    { key: 'DriverAcceptNode', value: '1' },
    { key: 'DirverStatementKey', value: '物流;运输;' },
    { key: 'CarEvaluate', value: '0,1' },
    { key: 'OpenedVehiclesType', value: '10' },
    { key: 'CarLoadUpper', value: '49' },
  ]);
  expect(storeObj).toMatchObject({
    isSkipDriverAcceptNode: true,
    DriverAcceptNode: true,
    keyArray: ['物流', '运输'],
    isAddCarEvaluate: true,
    isFangCarEvaluate: true,
    isShowShip: false,
    isOpenOverdueDispatch: false,
  });
  expect(localObj).toMatchObject({ carMaximumTonnage: '49', isOpenGallery: true });
});

test('settings that were not sent, or sent as nothing, harm no other', () => {
  ServerSettingStore.setData([
    { key: 'DirverStatementKey', value: null as never },
    { key: 'GuaCheAuthIsOpen', value: '1' },
  ]);
  expect(storeObj).toMatchObject({ keyArray: [], isShowShip: true, guaCheAuthIsOpen: true, isAddCarEvaluate: false });
});

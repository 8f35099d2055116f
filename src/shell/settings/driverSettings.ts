/** The operator's settings of the driver's client, in the same form; `sets` is written when the rule holds, else the field stays. */
export const driverSettings = [
  {
    serverKey: 'DriverAppFirstTab',
    type: 'compareNot',
    value: '1',
    sets: 1,
    localKey: 'currentClickPosition',
    default: 0,
  },
  { serverKey: 'DriverOrderReceiveStatus', type: 'compare', value: '1', localKey: 'isShowButton', default: false },
  { serverKey: 'DriverDisableCar', type: 'compare', value: '1', localKey: 'isDriverDisableCar', default: false },
  { serverKey: 'AuthFaceRecognitionForDriver', type: 'value', localKey: 'authFaceRecognitionForDriver', default: '' },
  {
    serverKey: 'UnauthorizedDriverScramble',
    type: 'compare',
    value: '1',
    localKey: 'UnauthorizedDriverScramble',
    default: false,
  },
  { serverKey: 'DriverAscription', type: 'compare', value: '1', localKey: 'isShowDriverAscription', default: false },
  { serverKey: 'AuthTruckTeamWay', type: 'compare', value: '1', localKey: 'isOpenAuthTruckTeamWay', default: false },
  {
    serverKey: 'DriverScrambleHistory',
    type: 'compare',
    value: '1',
    localKey: 'isShowDriverScrambleHistory',
    default: false,
  },
  { serverKey: 'DefaultFindGoodsOrder', type: 'value', localKey: 'defaultFindGoodsOrder', default: '0' },
] as const;

import { roleId } from '../account/records';
import type { HubMessage } from '../hub';
import type { PlatformState } from '../state';

type Sample = Omit<HubMessage, 'method'> & { about: string };

/** One of each kind of hub message, about the driver's own waybill and refuelling where he has any. */
export function hubSamples(state: PlatformState, phone: string) {
  const driver = state.driverWithPhone(phone);
  const billCode = state.waybills.find(({ driverId }) => driver && driverId === roleId(driver))?.billCode;
  const orderId = state.oil.accounts.get(phone)?.cards[0]?.payments[0]?.orderId;
  return {
    'Auth.NotifyUserOffline': { about: 'Forced log-out', data: { msg: '您的账号已在其他设备登录' } },
    'Auth.AccountInfo.CheckUserPassExpire': {
      about: 'The password has expired',
      data: { passwordIsExpire: true, isForceModifyPassword: true },
    },
    'Auth.Driver.GetDriverDetail': { about: "The driver's papers have changed" },
    'Auth.Driver.GetShipOwnerDetailById': { about: "The ship owner's papers have changed" },
    'Auth.Car.GetCarDetail': { about: 'A vehicle has changed' },
    'Auth.Car.GetShipById': { about: 'The vessel has changed' },
    'Auth.EnterPrise.GetEnterpriseDetail': { about: 'The enterprise has changed' },
    'Auth.AuditingInDriverTeam': { about: 'A driver applies to the fleet' },
    'Auth.DriverStatusInDriverTeam': { about: 'A membership has changed' },
    'Auth.UpdateDriverTeamStatus': { about: 'The fleet has changed' },
    'Auth.NewWebMessage': { about: 'There is a new message' },
    'Auth.NewsCement.PushNewsCement': { about: 'There is a new announcement' },
    'Bill.LoadAduitBack': { about: 'A loading was sent back' },
    'Bill.NotifyDriverSignAgreementAgain': { about: 'Sign a contract again', data: { driverMobile: phone, billCode } },
    'Bill.SubmitScrambleResultStatus': { about: 'The result of a grab', data: '抢单成功' },
    'Bill.PaySubmitScrambleResult': {
      about: 'A grab is paid for',
      data: `success.${Date.now()}`,
      code: 1,
      msg: 'Scramble',
    },
    'Bill.OverTimeExceptionStatus': { about: 'Spoken: late', data: '您的运单已超时，请尽快送达' },
    'Bill.OverWeightExceptionStatus': { about: 'Spoken: overweight', data: '您的车辆已超重，请核对装货量' },
    'Bill.OverLossExceptionStatus': { about: 'Spoken: loss of goods', data: '货物亏损超出范围，请联系承运方' },
    'Bill.TrackExceptionStatus': { about: 'Spoken: off the route', data: '您已偏离运输路线' },
    'Bill.TrackExcpetionStopStatus': { about: 'Spoken: a long stop', data: '您的车辆停留时间过长' },
    'Bill.LoadExceptionStatus': { about: 'Spoken: loading', data: '装货地点异常，请核实' },
    'Bill.SignExceptionStatus': { about: 'Spoken: signing', data: '签收地点异常，请核实' },
    'Bill.GPSExceptionPushApp': { about: 'Spoken: no position', data: '定位信号异常，请检查手机定位' },
    'Bill.OverSpeedExceptionStatus': { about: 'Spoken: too fast', data: '您已超速，请减速慢行' },
    'Bill.OverDrivingExceptionStatus': { about: 'Spoken: tired', data: '您已连续驾驶四小时，请停车休息' },
    Pay: { about: 'The wallet has changed' },
    'OilCards.PayedValidEvent': { about: 'A refuelling is refused', data: { code: 1, message: '油卡余额不足' } },
    'OilCards.PayedBackReceived': { about: 'A refuelling is paid for', data: { orderId } },
    'OilCards.TransferOilCardSuccess': { about: 'Money has come to the oil card' },
    'Bill.SettingItems.Modify': { about: "The driver's settings have changed" },
    'System.ClientConfig.Modify': { about: 'The other settings have changed' },
    'System.FieldsConfig.Modify': { about: 'The certification forms have changed' },
    'System.Version.Push': { about: 'There is a new version' },
  } satisfies Record<string, Sample>;
}

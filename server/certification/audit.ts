import type { AuditState } from '@/model/api';
import type { Driver } from '../account/records';
import { reviewFleet } from '../fleet/leader';
import { sendMessage } from '../message/sending';
import { found } from '../refusal';
import type { PlatformState } from '../state';
import { reviewCars } from '../vehicle/review';

/** Approved, refused, or sent back to be corrected. */
export type Verdict = Exclude<AuditState, 'none' | 'auditing'>;

/** Decides on one kind of a user's papers and tells his clients. Gives the number of records that it was about. */
type Review = (state: PlatformState, driver: Driver, verdict: Verdict, reason?: string) => number;

interface Reviewed {
  auditState: AuditState;
  refuseInfo?: string;
  cardTips?: string;
}

/** Works on any record that was handed in, also after a review: the operator may change his mind. */
const reviewOf =
  (recordOf: (driver: Driver) => Reviewed | null, method: string): Review =>
  (state, driver, verdict, reason) => {
    const record = recordOf(driver);
    if (!record) return 0;
    record.auditState = verdict;
    const hasExpired = verdict === 'auditRepulse' && record === driver.papers;
    record.refuseInfo = verdict === 'audited' || hasExpired ? '' : (reason ?? '证件照片不清晰');
    record.cardTips = hasExpired ? (reason ?? '驾驶证') : '';
    if (driver.shipOwner) driver.user.shipOwnerState = driver.shipOwner.auditState;
    state.hub.push(driver.phone, { method });
    return 1;
  };

/** All that an operator reviews. Each is offered on `/dev`. */
export const reviews = {
  driver: reviewOf(({ papers }) => papers, 'Auth.Driver.GetDriverDetail'),
  vehicles: reviewCars,
  shipOwner: reviewOf(({ shipOwner }) => shipOwner, 'Auth.Driver.GetShipOwnerDetailById'),
  fleet: reviewFleet,
  vessel: reviewOf(({ ship }) => ship, 'Auth.Car.GetShipById'),
} satisfies Record<string, Review>;

const subjects: Record<keyof typeof reviews, string> = {
  driver: '司机认证',
  vehicles: '车辆认证',
  shipOwner: '船东认证',
  fleet: '车队长申请',
  vessel: '船舶认证',
};

const verdicts: Record<Verdict, string> = { audited: '已通过', auditReject: '未通过', auditRepulse: '被打回' };

/** The reason names a driver's papers when they are sent back. */
export function audit(
  state: PlatformState,
  phone: string,
  subject: keyof typeof reviews,
  verdict: Verdict,
  reason?: string,
) {
  const records = reviews[subject](state, found(state.driverWithPhone(phone)), verdict, reason);
  const news = subjects[subject] + verdicts[verdict];
  // By this title a client knows that the message leads to the driver's form.
  const title = subject === 'driver' && verdict === 'auditRepulse' ? '司机证件照过期自动打回' : news;
  const advice = verdict === 'audited' ? '' : '，请修改后重新提交';
  if (records > 0) sendMessage(state, phone, { title, content: `您的${news}${advice}。` });
  return records;
}

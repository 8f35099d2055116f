import { Toast } from 'orvik-app-basic-module';
import { DateFormat, formatDate, now } from 'orvik-app-basic-module/dates';
import { AppState } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { type CallState, type PhoneCalls, phoneCalls } from '@/platform/phoneCalls';
import { session } from '@/shell/base/session';
import { dialAddress, isSameNumber } from '@/utils/phoneNumbers';

/** The phone writes its call log a little after the call has ended. */
const LOG_TRIES = 6;
const LOG_PAUSE = 500;
/** The phone asks whether to dial. Between that question and the call the client is active for a moment. */
const DIAL_GRACE = 3000;

export interface CallTimes {
  telStartTime: string;
  telEndTime: string;
}

interface Reservation {
  orderId: string;
  number: string;
  book(times: CallTimes): void;
}

/** Watches the call with which a driver reserves an order, and books the order when it has ended. */
class CallWatch {
  private reservation: Reservation | undefined;
  private dialledAt = 0;
  private startedAt: number | undefined;
  /** Somebody has called the driver. If a call is connected now, it is not the driver's own. */
  private isCalled = false;
  private endings: (() => void)[] = [];

  /** To be called before the number is dialled. If the call for this order is under way already, it keeps its start. */
  startListenerTapped(reservation: Reservation) {
    const isCalling = this.startedAt !== undefined && this.reservation?.orderId === reservation.orderId;
    if (!isCalling) this.listen();
    this.reservation = reservation;
  }

  /** With an id, ends the watch only if it is for that order. */
  stopListenerTapped(orderId = this.reservation?.orderId) {
    if (orderId !== this.reservation?.orderId) return;
    for (const end of this.endings.splice(0)) end();
    this.reservation = this.startedAt = undefined;
    this.isCalled = false;
  }

  private listen() {
    this.stopListenerTapped();
    this.dialledAt = now().getTime();
    this.endings.push(phoneCalls.watch((state) => this.hear(state)));
    if (!phoneCalls.lastCall) this.stopWithoutCall();
  }

  /**
   * Without a call log a later call would look like this one. So the watch ends when the driver is back without a call.
   */
  private stopWithoutCall() {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const app = AppState.addEventListener('change', (state) => {
      clearTimeout(timer);
      if (state === 'active') timer = setTimeout(() => this.startedAt ?? this.stopListenerTapped(), DIAL_GRACE);
    });
    this.endings.push(
      () => app.remove(),
      () => clearTimeout(timer),
    );
  }

  private hear(state: CallState) {
    if (state === 'Incoming') this.isCalled = true;
    // If the phone put the client to sleep while it dialled, the client only hears that the call was connected.
    const isOwnCall = state === 'Dialing' || state === 'Offhook' || (state === 'Connected' && !this.isCalled);
    if (isOwnCall) this.startedAt ??= now().getTime();
    const { reservation, startedAt, dialledAt } = this;
    if (state !== 'Disconnected' || !reservation) return;
    this.stopListenerTapped();
    if (phoneCalls.lastCall) bookFromLog(reservation, dialledAt, phoneCalls.lastCall).catch(() => {});
    else if (startedAt !== undefined) reservation.book(timesOf(startedAt, now().getTime()));
  }
}

export const CallListener = new CallWatch();

session.register({ reset: () => CallListener.stopListenerTapped() });

async function bookFromLog({ number, book }: Reservation, dialledAt: number, read: Required<PhoneCalls>['lastCall']) {
  const call = await session.during(callSince(dialledAt, read));
  if (!call || !isSameNumber(call.number, dialAddress(number)))
    return Toast.fail(t('appDriverHint:toast.callError' /* 拨打电话号码错误，不允许抢单 */));
  const start = Number(call.date);
  book(timesOf(start, start + Number(call.duration) * 1000));
}

async function callSince(time: number, read: Required<PhoneCalls>['lastCall']) {
  for (let tries = 1; ; tries++) {
    const call = await read();
    if (Number(call?.date) >= time) return call;
    if (tries === LOG_TRIES) return undefined;
    await new Promise((resolve) => setTimeout(resolve, LOG_PAUSE));
  }
}

const timesOf = (start: number, end: number): CallTimes => ({
  telStartTime: formatDate(start, DateFormat.second),
  telEndTime: formatDate(end, DateFormat.second),
});

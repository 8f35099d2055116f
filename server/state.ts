import { randomUUID } from 'node:crypto';
import type { CarAuthRecord, CustomLogInput, SubmitExpenseInput } from '@/model/api';
import { type Driver, roleId, seedDrivers } from './account/records';
import { SmsCodes } from './account/smsCodes';
import { seedBills } from './bill/records';
import { usualFieldChoices } from './certification/fieldSettings';
import type { Readings } from './certification/readings';
import { seedEvaluations } from './evaluation/records';
import type { StoredFile } from './files/records';
import type { QueuedGrab } from './goods/grabs';
import { seedOffers, seedOrders } from './goods/records';
import type { Hub } from './hub';
import { seedMall } from './mall/records';
import { seedAnnouncements, seedFeedbacks, seedMessages } from './message/records';
import { seedOil } from './oil/records';
import { refused } from './refusal';
import { defaultSettings } from './settings/records';
import { Switches } from './switches';
import type { BankPage } from './wallet/bankPages';
import { seedTransitFees } from './waybill/detailRecords';
import { seedWaybills } from './waybill/records';
import { seedExceptions } from './waybill/reportRecords';
import type { Transport } from './waybill/transports';

export interface LoggedRequest {
  verb: string;
  /** Without the query, which may hold a token. */
  path: string;
  /** Missing as long as there is no answer. */
  status?: number;
}

const KEPT_REQUESTS = 500;

export const bearerToken = (authorization: string | undefined) => authorization?.replace(/^Bearer /, '');

/** Everything that a platform knows; a new one holds the seed data. */
export class PlatformState {
  readonly settings = defaultSettings();
  readonly fieldChoices = usualFieldChoices();
  readonly readings: Readings = {};
  readonly drivers = seedDrivers();
  readonly orders = seedOrders();
  /** The newest first. */
  readonly offers = seedOffers();
  readonly grabs: QueuedGrab[] = [];
  readonly waybills = seedWaybills();
  readonly oil = seedOil();
  readonly transitFees = seedTransitFees();
  /** By the waybill's id; read them with `transportOf`. */
  readonly transports = new Map<string, Transport>();
  readonly evaluations = seedEvaluations();
  readonly exceptions = seedExceptions();
  /** Claims that wait for their audit, by the waybill's id. */
  readonly openClaims = new Map<string, SubmitExpenseInput>();
  readonly bills = seedBills();
  readonly messages = seedMessages();
  readonly announcements = seedAnnouncements();
  readonly feedbacks = seedFeedbacks();
  /** By the vehicle's id: an approved vehicle as it will be once its change is approved too. */
  readonly carChanges = new Map<string, CarAuthRecord>();
  /** By the ticket in their address. */
  readonly bankPages = new Map<string, BankPage>();
  /** Ids of the mini program's payments that are already booked. */
  readonly weChatPayments = new Set<string>();
  readonly mall = seedMall();
  readonly files = new Map<string, StoredFile>();
  /** Ids of the waybills whose contract was signed by hand. */
  readonly signedContracts = new Set<string>();
  /** Bill codes of the waybills whose contract is to be signed again. */
  readonly contractsToSign = new Set<string>();
  /** The requests that clients have reported as refused by a fence. */
  readonly fenceLog: CustomLogInput[] = [];
  /** Plates of the vehicles whose owner's statement has been made. */
  readonly ownerStatements = new Set<string>();
  /** The failures of their tax kits that clients have reported. */
  readonly taxFailures: Record<'ConsignmentId' | 'MsgEnum' | 'Msg', string>[] = [];
  readonly smsCodes = new SmsCodes(this.settings);
  readonly switches = new Switches();
  readonly requests: LoggedRequest[] = [];
  readonly faults = new Set<string>();
  private readonly sessions = new Map<string, Driver>();
  private readonly timers = new Set<ReturnType<typeof setTimeout>>();
  private hasEnded = false;

  constructor(readonly hub: Pick<Hub, 'push'>) {}

  /** Does something after the response, unless the platform has been reset or closed by then. */
  later(milliseconds: number, action: () => void) {
    if (this.hasEnded) return;
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      try {
        action();
      } catch (error) {
        this.noteFault(`What was to be done later threw ${(error as Error).stack}`);
      }
    }, milliseconds);
    this.timers.add(timer);
  }

  end() {
    this.hasEnded = true;
    for (const timer of this.timers) clearTimeout(timer);
  }

  noteFault(fault: string) {
    if (!this.faults.has(fault)) console.warn(fault);
    this.faults.add(fault);
  }

  driverWithPhone(phone: string | undefined) {
    return this.drivers.find((driver) => driver.phone === phone);
  }

  driverWithId(id: string | undefined) {
    return this.drivers.find((driver) => roleId(driver) === id);
  }

  driverWithToken(token: string | undefined) {
    return this.sessions.get(token ?? '');
  }

  waybillWithCode(code: string) {
    return this.waybills.find(({ billCode }) => billCode === code);
  }

  /** The first number from this one on that no waybill has. */
  freeWaybillNumber(from: number): number {
    return this.waybills.some(({ id }) => id === `waybill-${from}`) ? this.freeWaybillNumber(from + 1) : from;
  }

  /** The vehicles and trailers of all drivers. */
  get cars() {
    return this.drivers.flatMap(({ cars }) => cars);
  }

  /** Gives the token with which the driver is logged in. */
  openSession(driver: Driver) {
    if (driver.ending) throw refused(driver.ending === 'closed' ? '该账号已注销' : '该账号已被禁用');
    const token = randomUUID();
    this.sessions.set(token, driver);
    return token;
  }

  closeSession(token: string) {
    this.sessions.delete(token);
  }

  closeSessionsOf(phone: string) {
    for (const [token, driver] of this.sessions) if (driver.phone === phone) this.sessions.delete(token);
  }

  logRequest(verb: string, path: string) {
    const request: LoggedRequest = { verb, path };
    this.requests.push(request);
    if (this.requests.length > KEPT_REQUESTS) this.requests.shift();
    return request;
  }

  /** The last requests whose path holds this part. */
  requestsTo(part: string) {
    return this.requests.filter(({ path }) => path.includes(part));
  }
}

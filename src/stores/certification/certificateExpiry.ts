import { addDays, dateOf, isNotSet, partsOf, readEndDate, today } from 'orvik-app-basic-module/dates';
import { t } from '@/i18n/I18nManager';
import { CertificateStatus } from '@/model/AppEnums';
import type { AuditState } from '@/model/api';
import { colors } from '@/shell/base/theme';
import { settings } from '@/shell/settings/settings';

type EndDate = string | null | undefined;

interface Vehicle {
  transportationlicenseEndTime?: EndDate;
  drivinglicenseEndTime?: EndDate;
  auditState?: AuditState;
}

const { None, Expired, ExpiringSoon } = CertificateStatus;

const WARNING_MONTHS = 3;

/** The most urgent state first: it is the one shown for several vehicles. */
const byUrgency: readonly AuditState[] = ['auditReject', 'auditRepulse', 'auditing', 'audited'];

/** A paper without a date has not expired; one whose date cannot be read has. */
export function getCertificateStatus(endDate: EndDate): CertificateStatus {
  if (isNotSet(endDate)) return None;
  if (!endsAfter(endDate, today())) return Expired;
  return endsAfter(endDate, warningEnd()) ? None : ExpiringSoon;
}

/** The worst state of a party's papers. */
export const getOverdueTips = (isChecked: boolean, endDates: readonly EndDate[]) =>
  worstOf(isChecked ? endDates.map(getCertificateStatus) : []);

/** The tag of a state; none for papers that are in order. */
export function getStatus(status: CertificateStatus) {
  if (status === Expired) return { bgColor: colors.faded, tips: t('commons.com_104_1' /* 证件已过期 */) };
  if (status === ExpiringSoon) return { bgColor: colors.warning, tips: t('commons.com_104_2' /* 证件即将过期 */) };
  return undefined;
}

/** The tag of `getStatus`, shorter. */
export function getStatus2(status: CertificateStatus) {
  const tag = getStatus(status);
  return tag && { ...tag, tips: status === Expired ? '已过期' : '快过期' };
}

export const getCarCertificateStatus = (vehicle: Vehicle) => getStatus(statusOf(vehicle));

/** The state that one row shows for all of a driver's vehicles. */
export function getCarInfo(vehicles: readonly Vehicle[] | null | undefined) {
  const all = vehicles ?? [];
  return {
    auditState: byUrgency.find((state) => all.some(({ auditState }) => auditState === state)) ?? 'none',
    overdueTips: worstOf(all.map(statusOf)),
  };
}

/** Approved papers are locked, until one of them expires or the operator allows changes. */
export const isCanEdit = (isOverdue: boolean, auditState: AuditState) =>
  auditState !== 'audited' || isOverdue || settings.isCanUpdateDriverAndCarData;

/** The last day that counts as "expiring soon". If its month is too short, the day runs on into the next month. */
function warningEnd() {
  const [year, month, day] = partsOf(today());
  const first = dateOf([year, month + WARNING_MONTHS]);
  // February counts 28 days in every year.
  const isPastFebruary = partsOf(first)[1] === 2 && day > 28;
  return isPastFebruary ? dateOf([year, month + WARNING_MONTHS + 1, day - 28]) : addDays(first, day - 1);
}

const worstOf = (states: readonly CertificateStatus[]): CertificateStatus =>
  [Expired, ExpiringSoon].find((state) => states.includes(state)) ?? None;

const endsAfter = (date: EndDate, limit: Date) => (readEndDate(date) ?? limit) > limit;

const statusOf = (vehicle: Vehicle) =>
  getOverdueTips(true, [vehicle.transportationlicenseEndTime, vehicle.drivinglicenseEndTime]);

import type { Page } from '@playwright/test';
import type { DriverAuthRecord } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { GuideType } from '@/shell/base/events';
import { appProfile } from '@/utils/appProfile';
import type { Platform } from '../server';
import { found } from '../server/refusal';

/** The drivers of the stand-in platform by what can be tried with them. */
export const drivers = {
  certified: '13800000001',
  onTheRoad: '13800000002',
  passwordExpired: '13800000003',
  teamLeader: '13800000004',
  newcomer: '13800000005',
  shipOwner: '13800000006',
  /** He belongs to the leader's fleet. The `personID` of his account is not the id of his certification. */
  teamMember: '13800000011',
  teamApplicant: '13800000013',
  teamLeaver: '13800000014',
} as const;

export const driverOf = ({ state }: Platform, phone: string) => found(state.driverWithPhone(phone));

export const changePapers = (platform: Platform, phone: string, changes: Partial<DriverAuthRecord>) =>
  Object.assign(found(driverOf(platform, phone).papers ?? undefined), changes);

export const PASSWORD = 'orvik123';

export interface Visit {
  /** The phone number of the driver who is logged in. Without it nobody is. */
  as?: string;
  /** What else the phone has stored. */
  stored?: Record<string, string>;
  /** Where the client comes from: the platform, unless said otherwise. */
  site?: string;
  /** For a logged-in driver: waits for what the operator has set, which the start loads after its first screen. */
  hasSettings?: boolean;
}

/** What a phone holds that has used the client before: the privacy notice is agreed to, and the guides were seen. */
export function storedRecords(platform: Platform, { as: phone, stored }: Visit): Record<string, string> {
  const driver = platform.state.driverWithPhone(phone);
  return {
    [StorageKeys.storeKey + appProfile.clientKey]: appProfile.currentVersion,
    guideList: Object.values(GuideType).join(','),
    ...(driver && { 'Admin-Token': platform.state.openSession(driver), [StorageKeys.PHONE_KEY]: driver.phone }),
    ...stored,
  };
}

export async function openClient(page: Page, platform: Platform, path = '/', visit: Visit = {}) {
  const records = storedRecords(platform, visit);
  // Only at the first start: after a restart the client must find what it has stored itself.
  await page.addInitScript((records) => {
    if (window === window.top && localStorage.length === 0) Object.assign(localStorage, records);
  }, records);
  await page.goto((visit.site ?? platform.url) + path, { waitUntil: 'commit' });
  // Only from here on: an earlier page of the test may have asked for them, too.
  const settings = visit.hasSettings ? ['GetAppInfo', 'GetSysConfig', 'GetAllSettingByTop'] : [];
  const answers = settings.map(async (name) => (await page.waitForResponse(new RegExp(name))).finished());
  await Promise.all([page.waitForLoadState(), ...answers]);
}

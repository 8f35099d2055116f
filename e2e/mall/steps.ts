import type { Page } from '@playwright/test';
import { button, tab } from '../steps';

export const goToMall = (page: Page) => tab(page, '商城').click();

export const score = (page: Page) => page.getByTestId('score').filter({ visible: true });

/** The positions of the activities on the page, as in the seed data. */
export const activities = { signIn: 0, invitation: 1, other: 2 };

export const activity = (page: Page, position: number) => button(page, '活动详情').nth(position);

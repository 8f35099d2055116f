import type { Page } from '@playwright/test';
import { button, tab } from '../steps';

export const goToMall = (page: Page) => tab(page, '商城').click();

export const score = (page: Page) => page.getByTestId('score').filter({ visible: true });

export const tile = (page: Page, name: string) => page.getByRole('listitem').filter({ hasText: name });

/** In the order of the platform's seed. */
export const activities = { signIn: 0, invitation: 1, other: 2 };

export const activity = (page: Page, position: number) => button(page, '活动详情').nth(position);

export const goBack = (page: Page) => button(page, '返回').click();

/** The platform answers the next such request at once; the client gets that when the result is called. */
export const holdAnswer = (page: Page, path: RegExp) =>
  new Promise<() => Promise<void>>((take) =>
    page.route(
      path,
      async (route) => {
        const response = await route.fetch();
        take(() => route.fulfill({ response }));
      },
      { times: 1 },
    ),
  );

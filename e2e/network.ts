import type { Page, Route } from '@playwright/test';

/** Keeps the next request for a path on its way, until the test lets it arrive or fail. */
export async function hold(page: Page, path: string) {
  let take = (_route: Route) => {};
  const started = new Promise<Route>((resolve) => {
    take = resolve;
  });
  let isTaken = false;
  await page.route(new RegExp(path), (route) => {
    if (isTaken) return route.fallback();
    isTaken = true;
    return take(route);
  });
  return {
    started,
    async arrive() {
      const route = await started;
      await route.continue();
      await (await route.request().response())?.finished();
    },
    fail: async () => (await started).abort(),
  };
}

/** Holds back all requests whose address has this ending, until the returned function is called. */
export async function holdBack(page: Page, ending: string) {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(
    ({ href }) => href.endsWith(ending),
    (route) => released.then(() => route.continue()),
  );
  return release;
}

/** The platform handles the next request for this path at once. The returned function lets the response through. */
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

/** The next request for this action never reaches the platform, and fails. */
export const loseRequest = (page: Page, action: string) =>
  page.route(`**/${action}`, (route) => route.abort(), { times: 1 });

/** The next request for this action never reaches the platform: the client gets this result. */
export const answerOnce = (page: Page, action: string, result: unknown) =>
  page.route(`**/${action}`, (route) => route.fulfill({ json: { success: true, result } }), { times: 1 });

/** The platform carries out the next request for this action, but its response never arrives. */
export const loseAnswer = (page: Page, action: string) =>
  page.route(`**/${action}`, (route) => route.fetch().then(() => route.abort()), { times: 1 });

/** From now on collects the bodies of the requests to this action. */
export function bodiesOf(page: Page, action: string) {
  const bodies: Record<string, unknown>[] = [];
  page.on('request', (request) => request.url().endsWith(`/${action}`) && bodies.push(request.postDataJSON()));
  return bodies;
}

/** From now on collects the queries of the requests to this action. */
export function recordQueries(page: Page, action: string) {
  const queries: Record<string, string>[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname.endsWith(`/${action}`)) queries.push(Object.fromEntries(searchParams));
  });
  return queries;
}

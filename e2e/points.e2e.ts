import type { Page } from '@playwright/test';
import type { PhoneFix } from '../src/platform/phone/phoneTypes.ts';
import { expect, test } from './game.ts';
import { pointers } from './pointer.ts';
import { button, closeScanReport, holdRequests, signInAs } from './steps.ts';

test.use({ build: 'plain' });

// Keeps toasts visible until the test has read them, even on a busy machine.
test.beforeEach(({ page }) =>
  page.addInitScript(() => {
    window.phoneStart = { ...window.phoneStart, settings: { timeToActMs: 60_000 } };
  }),
);

type Point = { id: string; lat: number; lng: number; radiusMeters: number };

/** Includes hidden rows: an open sheet hides them from screen readers, but not from view. */
const rows = (page: Page) => page.getByRole('button', { name: /\d m/, includeHidden: true });
const notice = (page: Page) => page.getByRole('note');
const toast = (page: Page, text: string) => page.getByText(text).first();

/** The points around the player, nearest first, from the response that `act` causes. */
async function pointsAfter(page: Page, act: () => Promise<unknown>): Promise<Point[]> {
  const answer = page.waitForResponse(/\/v1\/map-points/);
  await act();
  return (await (await answer).json()).items;
}

const stand = (page: Page, fix: PhoneFix) =>
  page.evaluate((there) => window.phone?.location.set(there), fix);

const north = ({ lat, lng }: PhoneFix, metres: number) => ({ lat: lat + metres / 111_195, lng });

/** Moves the player to the nearest point, and waits until the list shows it. */
async function standOnPoint(page: Page, url: string): Promise<Point> {
  const [point] = await pointsAfter(page, () => page.goto(url));
  if (!point) throw new Error('There are no points here');
  await pointsAfter(page, () => stand(page, point));
  await expect(rows(page).first()).toContainText('0 m · in range');
  return point;
}

test('distances update with every step, and the phone vibrates once when a point is in reach', async ({
  page,
  game,
}) => {
  await page.clock.install({ time: 0 });
  const point = await standOnPoint(page, game.url);
  const felt = () => page.evaluate(() => window.phone?.haptics.length);
  await expect.poll(felt).toBe(1);
  // A few steps cause a request only if 25 seconds have passed, so the test sets the time.
  await page.clock.pauseAt(600_000);
  const walk = async (metres: number) => {
    await stand(page, north(point, metres));
    await page.clock.runFor(2000);
  };
  await pointsAfter(page, () => walk(point.radiusMeters + 5));
  await expect(rows(page).first()).toContainText(`${point.radiusMeters + 5} m`);
  await expect(rows(page).first()).not.toContainText('in range');
  await walk(20);
  await expect(rows(page).first()).toContainText('20 m · in range');
  expect(await felt()).toBe(1);
  // One request at the start, one after the walk to the point, and one after the long pause.
  expect(await game.calls('/v1/map-points')).toHaveLength(3);
});

test('shows what keeps the player from scanning, and continues once it is solved', async ({
  page,
  game,
}) => {
  await standOnPoint(page, game.url);
  await rows(page).first().click();
  await expect(button(page, 'SCAN')).toBeEnabled();
  await page.keyboard.press('Escape');

  await page.evaluate(() => window.phone?.location.permission('denied'));
  await page.getByRole('alertdialog', { name: 'Location' }).getByRole('button').click();
  await expect(notice(page)).toContainText('Allow location to see the points around you');
  await button(page, 'Find points').click();
  await expect(toast(page, 'the instrument needs your exact position')).toBeVisible();
  await button(page, 'TURN ON LOCATION').click();
  await page.getByRole('button', { name: 'Allow', exact: true }).click();
  await expect(notice(page)).toHaveCount(0);

  await page.evaluate(() => window.phone?.location.services(false));
  await button(page, 'TURN ON LOCATION').click();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await expect(notice(page)).toHaveCount(0);
});

test('an imprecise position and a mocked one both prevent a scan, each with its own explanation', async ({
  page,
  game,
}) => {
  const point = await standOnPoint(page, game.url);
  await stand(page, { ...north(point, 2), accuracyM: 200 });
  await expect(notice(page)).toHaveText('Step out under open sky');
  await rows(page).first().click();
  await button(page, 'FINDING YOU…').click();
  await expect(toast(page, "The instrument doesn't know where it's standing")).toBeVisible();

  await stand(page, { ...point, mocked: true });
  await button(page, 'SCAN').click();
  await expect(toast(page, "You can't get there that fast")).toBeVisible();
  expect(await game.calls('/v1/scan')).toMatchObject([{ status: 422, body: { mocked: true } }]);

  await stand(page, north(point, 5));
  await expect(rows(page).first()).toContainText('5 m');
  await button(page, 'SCAN').click();
  await closeScanReport(page);
});

test('pulling the list down refreshes it', async ({ page, game }) => {
  await standOnPoint(page, game.url);
  const row = await rows(page).first().boundingBox();
  if (!row) throw new Error('No row is visible');
  const { x, y } = row;
  for (const pointer of Object.values(pointers)) {
    const { down, move, up } = await pointer(page);
    await pointsAfter(page, async () => {
      await down(x + 20, y + 10);
      for (let step = 1; step <= 10; step += 1) await move(x + 20, y + 10 + 10 * step);
      await up();
    });
  }
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a terrain search finds more points, and the list keeps them', async ({ page, game }) => {
  const before = await pointsAfter(page, () => page.goto(game.url));
  const sendRequests = await holdRequests(page, /\/map\/terrain-scan/);
  await button(page, 'Find points').dblclick();
  await expect(toast(page, 'A search is already running.')).toBeVisible();
  sendRequests();
  await expect(toast(page, 'Points marked')).toBeVisible();
  expect(await game.calls('/v1/map/terrain-scan')).toHaveLength(1);

  const after = await pointsAfter(page, () => page.reload());
  const known = new Set(before.map(({ id }) => id));
  expect(after.some(({ id }) => !known.has(id))).toBe(true);
});

test('on a bad network, a repeated scan is made only once', async ({ page, game }) => {
  await standOnPoint(page, game.url);
  await rows(page).first().click();
  // The server makes all of these scans, but the phone receives no response.
  await game.control('/dev/faults', { path: '/v1/scan', drop: 'after', times: 99 });
  await button(page, 'SCAN').click();
  await expect(toast(page, 'Connection lost.')).toBeVisible();
  await game.control('/dev/faults', undefined, 'DELETE');
  await closeScanReport(page);
  await expect(notice(page)).toHaveCount(0);

  const sent = await game.calls('/v1/scan');
  expect(sent.length).toBeGreaterThan(3);
  expect(new Set(sent.map(({ body }) => JSON.stringify(body))).size).toBe(1);
  const [point] = await pointsAfter(page, () => page.reload());
  expect(point).toMatchObject({ reading: { scanCount: 1 } });
});

test('each error response of a scan has its own message', async ({ page, game }) => {
  await page.clock.install({ time: 0 });
  await standOnPoint(page, game.url);
  await rows(page).first().click();
  await expect(button(page, 'SCAN')).toBeEnabled();
  // Toasts stay, and the app does not repeat the scan on its own after three seconds.
  await page.clock.pauseAt(600_000);
  for (const [error, text, more] of [
    ['OUT_OF_RANGE', '90 m to the point.', { distanceMeters: 90, radiusMeters: 40 }],
    ['RATE_LIMITED', 'Too often. Next scan in 30 s.', { retryAfterSec: 30 }],
    ['RATE_LIMITED', 'Too often. Wait a little.', {}],
    ['BAD_BODY', 'The instrument rejected the request.', {}],
    ['SOMETHING_NEW', 'The instrument returned an unreadable reply.', {}],
    ['MAP_POINT_NOT_FOUND', 'This point is gone', {}],
  ] as const) {
    await game.control('/dev/faults', {
      path: '/v1/scan',
      status: 400,
      body: { error, ...more },
    });
    await button(page, 'SCAN').click();
    await expect(toast(page, text)).toBeVisible();
  }
  await expect(button(page, 'SCAN')).toHaveCount(0);
});

test('the next player on the same phone sees no point as read', async ({ page, game }) => {
  await standOnPoint(page, game.url);
  const { points } = (await game.control('/dev/player', { showEveryPoint: true })) as {
    points: { rain: string };
  };
  const woken = (await pointsAfter(page, () => page.reload())).find(({ id }) => id === points.rain);
  if (!woken) throw new Error('No point has opened after rain');
  await pointsAfter(page, () => stand(page, woken));
  await rows(page).first().click();
  await expect(page.getByText('Woke up after the rain')).toBeVisible();
  await game.control('/dev/player', { forgetPace: true });
  await button(page, 'SCAN').click();
  await closeScanReport(page);
  await expect(page.getByText('Point read')).toBeVisible();

  const profile = page.getByRole('tab', { name: 'Profile' });
  await profile.click();
  await signInAs(page, 'Mary Anning');
  await button(page, 'To the map').click();
  await profile.click();
  await button(page, 'Sign out').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Sign out' }).click();
  await signInAs(page, 'Wang Xiaoping');
  await page.getByRole('tab', { name: 'Map' }).click();
  await rows(page).first().click();
  await expect(button(page, 'SCAN')).toBeVisible();
  await expect(page.getByText('Point read')).toHaveCount(0);
});

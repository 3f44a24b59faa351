import type { Page } from '@playwright/test';
import type { MapPointsAnswer } from '../src/contract/mapPoints.ts';
import { expect, type Game, test, withMap } from './game.ts';
import { button, closeScanReport } from './steps.ts';

test.use(withMap);

const headline = (page: Page, name: string) => page.getByRole('heading', { name });
const scan = (page: Page) => button(page, 'SCAN');

/** Returns the nearest point with something left to find, from the response that `act` causes. */
async function pointAhead(page: Page, act: () => Promise<unknown>) {
  const answered = page.waitForResponse((answer) => answer.url().includes('/v1/map-points'));
  await act();
  const { nearestUnread }: MapPointsAnswer = await (await answered).json();
  if (!nearestUnread) throw new Error('No point with something left to find');
  return nearestUnread.point;
}

/** Requests with the same body, including its idempotency key, are one scan. */
async function scansMade({ calls }: Game): Promise<number> {
  const sent = await calls('/v1/scan');
  return new Set(sent.map(({ body }) => JSON.stringify(body))).size;
}

test('a new player finds a creature, is led to the next point, and finds another one', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(scan(page)).toBeVisible();
  await game.control('/dev/next-find', { taxonId: 'dactylioceras', kind: 'CONFIRMED' });
  const point = await pointAhead(page, () => scan(page).click());

  await expect(headline(page, 'First card!')).toBeVisible();
  for (const told of ['Snakestone', 'FIND', /Myr/, /^found .*\skm from here$/, '+40']) {
    await expect(page.getByText(told).first()).toBeVisible();
  }
  await closeScanReport(page, /^Next: point \d+ m away$/);
  await expect(button(page, 'GO TO THE POINT')).toBeVisible();
  await expect(button(page, /^\d+ m$/)).toBeVisible();

  await page.evaluate((fix) => window.phone?.location.set(fix), { lat: point.lat, lng: point.lng });
  await game.control('/dev/next-find', { taxonId: 'calymene', kind: 'INFERRED' });
  await scan(page).click();
  await expect(headline(page, 'New card!')).toBeVisible();
  await expect(page.getByText('Dudley bug')).toBeVisible();
  expect(await game.calls('/v1/scan')).toMatchObject([
    { status: 200 },
    { status: 200, body: { mapPointId: point.id } },
  ]);
});

for (const [what, trouble] of Object.entries({
  'answered after 3 seconds': { delayMs: 3000 },
  'without a response': { drop: 'after' },
  'interrupted by closing the app': { stall: true },
})) {
  test(`a scan pressed twice, ${what}, is one scan with one report`, async ({ page, game }) => {
    await page.goto(game.url);
    await game.control('/dev/faults', { path: '/v1/scan', ...trouble });
    await scan(page).dblclick();
    if ('stall' in trouble) {
      await expect.poll(() => game.calls('/v1/scan')).toMatchObject([{ status: 200 }]);
      await page.reload();
    }
    await expect(headline(page, 'First card!')).toBeVisible();
    await closeScanReport(page, 'To the map');
    await expect(button(page, 'GO TO THE POINT')).toBeVisible();

    expect(await scansMade(game)).toBe(1);
    await page.getByRole('tab', { name: 'Profile' }).click();
    await expect(page.getByLabel('To level 2. 80 XP')).toBeVisible();
  });
}

test('a scan whose responses are lost shows an error, and its report as soon as the network is back', async ({
  page,
  game,
}) => {
  // Keeps the toast visible until the test has read it, even on a busy machine.
  await page.addInitScript(() => {
    window.phoneStart = { ...window.phoneStart, settings: { timeToActMs: 60_000 } };
  });
  await page.goto(game.url);
  await expect(scan(page)).toBeVisible();
  await game.control('/dev/faults', { path: '/v1/*', drop: 'after', times: 999 });
  await scan(page).click();
  await expect(page.getByText('Connection lost.').first()).toBeVisible();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await game.control('/dev/faults', undefined, 'DELETE');
  await expect(page.getByLabel('To level 2. 80 XP')).toBeVisible();
  await page.getByRole('tab', { name: 'Map' }).click();
  await expect(headline(page, 'First card!')).toBeVisible();
  expect(await scansMade(game)).toBe(1);
});

test('a find opens its card, and back leads to the same map', async ({ page, game }) => {
  await page.goto(game.url);
  await scan(page).click();
  await expect(headline(page, 'First card!')).toBeVisible();
  await closeScanReport(page, /(lived here|Real find)\. /);
  await expect(page.getByRole('heading', { name: 'Details' })).toBeVisible();
  await button(page, 'Back').click();
  await expect(button(page, 'GO TO THE POINT')).toBeVisible();
  await expect(page.locator('[role=tablist]')).toHaveCount(1);
});

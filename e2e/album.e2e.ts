import type { Page } from '@playwright/test';
import { expect, type Game, test } from './game.ts';
import { button, closeScanReport, foundName, leaveAndReturn, scan } from './steps.ts';

test('the first card opens its own album, which is still visible offline', async ({
  page,
  game,
}) => {
  await page.goto(`${game.url}/collection`);
  await expect(page.getByLabel('The album appears after your first scan')).toBeVisible();
  await page.getByRole('tab', { name: 'Map' }).click();
  const cell = page.getByRole('button', { name: foundName(await scan(page)) });
  await expect(page.getByRole('heading', { name: 'First card!' })).toBeVisible();
  await closeScanReport(page);

  await page.getByRole('tab', { name: 'Album' }).click();
  await expect(page.getByLabel(/^Cover\. .+: 1 of \d+$/)).toBeVisible();
  await expect(cell).toBeVisible();

  await game.control('/dev/faults', { path: '/v1/collection', status: 500, times: 50 });
  // The app does not refetch while its previous request is still pending. Then return once more.
  await expect(async () => {
    await leaveAndReturn(page);
    expect((await game.calls('/v1/collection')).at(-1)?.status).toBe(500);
  }).toPass();
  // The query has failed only after its retry.
  const failures = async () =>
    (await game.calls('/v1/collection')).filter(({ status }) => status === 500).length;
  await expect.poll(failures).toBeGreaterThan(1);
  await page.waitForTimeout(500);
  await expect(cell).toBeVisible();
});

test('an album that fails to load shows an error, and a button to retry', async ({
  page,
  game,
}) => {
  await page.clock.install();
  // Otherwise the app could load the album by itself before the test presses "Retry".
  await page.route('**/v1/me', (route) => route.abort());
  await game.control('/dev/faults', { path: '/v1/collection', status: 500, times: 50 });
  await page.goto(`${game.url}/collection`);
  await expect(page.getByLabel('Loading your album…')).toBeVisible();
  const retry = page.getByRole('button', { name: 'Try again' });
  // The app retries a few times, with growing pauses.
  await expect(async () => {
    await page.clock.fastForward(5000);
    await expect(retry).toBeVisible({ timeout: 200 });
  }).toPass();
  await page.getByRole('tab', { name: 'Places' }).click();
  await expect(page.getByLabel(/^Couldn't load the album/)).toBeVisible();
  await game.control('/dev/faults', undefined, 'DELETE');
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByLabel('Place diary: 0 places')).toBeVisible();
});

/** Scans the last missing creature of the current volume, and opens the report. */
async function fillVolume(page: Page, game: Game): Promise<void> {
  const { missing } = (await game.control('/dev/player', { albumLacksOne: true })) as {
    missing: string;
  };
  await game.control('/dev/next-find', { taxonId: missing, whole: true });
  await scan(page);
  await expect(button(page, 'Next: album complete!')).toBeVisible();
}
const complete = (page: Page) => page.getByRole('heading', { name: 'Album complete!' });

test('the scan that completes a volume opens the celebration, which leads to the next points', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  await fillVolume(page, game);
  await closeScanReport(page, 'Next: album complete!');
  await expect(complete(page)).toBeVisible();
  await expect(page.getByLabel(/^Sticker: album .+ complete$/)).toBeVisible();
  await expect(page.getByLabel(/^Volume 2 · 0 of \d+$/)).toBeVisible();
  await button(page, /^Next: .*volume 2$/).click();
  await expect.poll(() => game.calls('/v1/map/terrain-scan')).toHaveLength(1);
  await expect(page.locator('[role=tablist]')).toHaveCount(1);
});

test('a complete volume is celebrated offline, and a tap skips the animation', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  await game.control('/dev/player', { albumLacksOne: true });
  await page.getByRole('tab', { name: 'Album' }).click();
  await expect(page.getByLabel('Not met yet')).toHaveCount(1);
  await page.getByRole('tab', { name: 'Map' }).click();
  // The cached album is older than the scan.
  await game.control('/dev/faults', { path: '/v1/collection', drop: 'before', times: 999 });
  await fillVolume(page, game);
  await game.control('/dev/faults', { path: '/v1/*', drop: 'before', times: 999 });
  await closeScanReport(page, 'Next: album complete!');
  await expect(complete(page)).toBeVisible();
  await expect(page.getByRole('img', { name: 'Not met yet' })).toHaveCount(0);
  await expect(page.getByLabel(/^Cover\. .+: (\d+) of \1$/)).toBeVisible();
  await expect(async () => {
    await complete(page).click();
    await expect(page.getByLabel(/^Volume 2 · /)).toBeVisible({ timeout: 100 });
  }).toPass();
  await button(page, 'To the map').click();
  await expect(complete(page)).toHaveCount(0);
});

test.describe('on a sharp screen', () => {
  // Cards and album cells use the same image otherwise.
  test.use({ deviceScaleFactor: 2 });

  test('the image of a card loads along with its data', async ({ page, game }) => {
    await page.goto(game.url);
    await expect(button(page, 'SCAN')).toBeVisible();
    await game.control('/dev/player', { albumLacksOne: true });
    await page.goto(`${game.url}/collection`);
    await expect(button(page, 'Goniatite')).toBeVisible();
    await page.route('**/v1/cards/*', () => {});
    const image = page.waitForRequest(/\/manticoceras\.large\.png$/);
    await button(page, 'Goniatite').click();
    await image;
  });
});

import type { Page } from '@playwright/test';
import { expect, test } from './game.ts';
import { closeScanReport, scan } from './steps.ts';

const home = { lat: 50.7252, lng: -2.9366 };

/** Calls the game server as the player who is signed in on this page. */
async function askAs(page: Page, method: string, path: string, json?: object) {
  const token = await page.evaluate(
    () => Object.entries(localStorage).find(([key]) => key.endsWith('accessToken'))?.[1],
  );
  const answer = await page.request.fetch(new URL(path, page.url()).href, {
    method,
    headers: { authorization: `Bearer ${token}` },
    data: json,
  });
  expect(answer.ok(), `${path}: ${answer.status()}`).toBe(true);
  return answer.json();
}

test('a scan advances its own player, and nobody else in the same world', async ({
  page,
  context,
  game,
}) => {
  const boris = await context.newPage();
  await boris.goto(`${game.url}/profile?phone=boris`);
  const untouched = boris.getByLabel('To level 2. 120 XP');
  await expect(untouched).toBeVisible();

  await page.goto(game.url);
  await scan(page);
  await expect(page.getByRole('heading', { name: 'First card!' })).toBeVisible();
  await closeScanReport(page);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(page.getByLabel('To level 2. 80 XP')).toBeVisible();
  expect(await game.calls('/v1/scan')).toMatchObject([{ status: 200 }]);
  expect(await game.players()).toHaveLength(2);

  await boris.reload();
  await expect(untouched).toBeVisible();
});

test('the tab bar has the scanner’s look, and a badge for new looks', async ({ page, game }) => {
  await page.goto(`${game.url}/profile`);
  await expect(page.getByLabel(/^To level 2/)).toBeVisible();
  /** Reads all colours at once: a part that is being removed would have none. */
  const colours = () =>
    page
      .getByRole('tablist')
      .evaluate((bar) =>
        [...bar.querySelectorAll('div')]
          .map((part) => getComputedStyle(part).backgroundColor)
          .filter((colour) => colour !== 'rgba(0, 0, 0, 0)'),
      );
  const plain = await colours();

  await askAs(page, 'POST', '/v1/scan', { ...home, idempotencyKey: 'underfoot' });
  const { items } = await askAs(page, 'GET', `/v1/map-points?lat=${home.lat}&lng=${home.lng}`);
  for (const { id, lat, lng } of items.slice(0, 4)) {
    await game.control('/dev/clock', { hours: 0.5 });
    await askAs(page, 'POST', '/v1/scan', { mapPointId: id, lat, lng, idempotencyKey: `at-${id}` });
  }
  const { deviceLook } = await askAs(page, 'POST', '/v1/looks/wear', { lookId: 'chalkCliff' });
  expect(deviceLook).toMatchObject({ hasNew: true, body: { tokens: { seamRepeat: 4 } } });

  await page.reload();
  const seam = ['rgb(242, 236, 223)', 'rgb(185, 176, 157)'];
  await expect.poll(colours).toEqual(expect.arrayContaining(seam));
  // Two stripes on each of the four sides, and the badge's dot.
  await expect.poll(async () => (await colours()).length - plain.length).toBe(9);
});

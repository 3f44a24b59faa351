import { expect, test } from './game.ts';
import { foundName, leaveReport, scan } from './steps.ts';

test('the first card lands in an album of its own, and stays in view without network', async ({
  page,
  game,
}) => {
  await page.goto(`${game.url}/collection`);
  await expect(page.getByLabel('The album appears after your first scan')).toBeVisible();
  await page.getByRole('tab', { name: 'Map' }).click();
  const cell = page.getByRole('button', { name: foundName(await scan(page)) });
  await expect(page.getByRole('heading', { name: 'First card!' })).toBeVisible();
  await leaveReport(page);

  await page.getByRole('tab', { name: 'Album' }).click();
  await expect(page.getByLabel(/^Cover\. .+: 1 of \d+$/)).toBeVisible();
  await expect(cell).toBeVisible();

  await game.control('/dev/troubles', { path: '/v1/collection', status: 500, times: 50 });
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('tab', { name: 'Album' }).click();
  await expect.poll(async () => (await game.calls('/v1/collection')).at(-1)?.status).toBe(500);
  await expect(cell).toBeVisible();
});

test('an album that does not load says so, and tries again on demand', async ({ page, game }) => {
  await page.clock.install();
  await game.control('/dev/troubles', { path: '/v1/collection', status: 500, times: 50 });
  await page.goto(`${game.url}/collection`);
  await expect(page.getByLabel('Loading your album…')).toBeVisible();
  const retry = page.getByRole('button', { name: 'Try again' });
  // The app tries a few times by itself, with longer and longer pauses.
  await expect(async () => {
    await page.clock.fastForward(5000);
    await expect(retry).toBeVisible({ timeout: 200 });
  }).toPass();
  await page.getByRole('tab', { name: 'Places' }).click();
  await expect(page.getByLabel(/^Couldn't load the album/)).toBeVisible();
  await game.control('/dev/troubles', undefined, 'DELETE');
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByLabel('Place diary: 0 places')).toBeVisible();
});

import { expect, test } from './game.ts';
import { leaveReport, scan } from './steps.ts';

test('an empty album leads to the map, and the first card lands in it', async ({ page, game }) => {
  await page.goto(`${game.url}/collection`);
  await expect(page.getByText('Nothing here yet')).toBeVisible();
  await page.getByRole('button', { name: 'To the map' }).click();
  await scan(page);
  await expect(page.getByRole('heading', { name: 'First card!' })).toBeVisible();
  await leaveReport(page);

  await page.getByRole('tab', { name: 'Album' }).click();
  await expect(page.getByLabel(/^Cards collected: [1-9]/)).toBeVisible();
  await expect(page.locator('[role=img]').first()).toBeVisible();
  await expect(page.getByText('Nothing here yet')).toHaveCount(0);

  // Out of reach of the server, what has been collected stays in view.
  await game.control('/dev/troubles', { path: '/v1/collection', status: 500, times: 50 });
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('tab', { name: 'Album' }).click();
  await expect.poll(async () => (await game.calls('/v1/collection')).at(-1)?.status).toBe(500);
  await expect(page.locator('[role=img]').first()).toBeVisible();
});

test('an album that does not load says so, and tries again on demand', async ({ page, game }) => {
  await page.clock.install();
  await game.control('/dev/troubles', { path: '/v1/collection', status: 500, times: 50 });
  await page.goto(`${game.url}/collection`);
  await expect(page.getByLabel('Loading your album…')).toBeVisible();
  const retry = page.getByRole('button', { name: 'Retry' });
  // The app tries a few times by itself, with longer and longer pauses.
  await expect(async () => {
    await page.clock.fastForward(5000);
    await expect(retry).toBeVisible({ timeout: 200 });
  }).toPass();
  await game.control('/dev/troubles', undefined, 'DELETE');
  await retry.click();
  await expect(page.getByText('Nothing here yet')).toBeVisible();
});

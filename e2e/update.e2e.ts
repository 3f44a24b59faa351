import type { Page } from '@playwright/test';
import { expect, type Game, test } from './game.ts';

const dialog = (page: Page, name: string | RegExp) => page.getByRole('alertdialog', { name });
const offer = (page: Page) => dialog(page, 'App update').filter({ hasText: 'is available' });
const press = (page: Page, title: string | RegExp, key: string) =>
  dialog(page, title).getByRole('button', { name: key, exact: true }).click();
const opened = (page: Page) =>
  page.evaluate(() => window.phone?.opened.map(({ url }) => url.replace(/:.*/, '')) ?? []);
const keptPackages = (page: Page) =>
  page.evaluate(async () => {
    const folders = await Promise.all((await caches.keys()).map((name) => caches.open(name)));
    const files = await Promise.all(folders.map((folder) => folder.keys()));
    return files.flat().map(({ url }) => url);
  });
const downloads = (game: Game) => game.calls(/\.apk$/);

async function startWith(page: Page, game: Game, offered: string) {
  await game.control('/dev/update', { offered });
  await page.goto(`${game.url}/profile`);
}

test('a newer version downloads in the background, and is installed', async ({ page, game }) => {
  await startWith(page, game, 'good');
  await press(page, 'App update', 'Later');
  await page.reload();
  await press(page, 'App update', 'Install');

  // The download is complete before the player returns from the permission screen.
  await press(page, 'Install permission', 'Open settings');
  const settings = dialog(page, /Install unknown apps/);
  await expect(settings).toBeVisible();
  await expect.poll(() => keptPackages(page)).toHaveLength(1);
  expect(await opened(page)).toEqual(['settings']);
  await settings.getByRole('button', { name: 'Allow', exact: true }).click();

  // If the player cancels the installation, the package is not downloaded again.
  await press(page, /update this app/, 'Cancel');
  await page.reload();
  await press(page, 'App update', 'Install');
  await press(page, /update this app/, 'Update');
  await expect(page.getByRole('tab')).toHaveCount(3);
  expect(await downloads(game)).toHaveLength(1);
  await expect.poll(async () => (await game.calls('/downloads/latest.json')).length).toBe(4);
  await expect(offer(page)).toHaveCount(0);
});

test('without the permission, the game continues, and explains what to do', async ({
  page,
  game,
}) => {
  await startWith(page, game, 'good');
  await press(page, 'App update', 'Install');
  await press(page, 'Install permission', 'Later');
  await expect(page.getByText(/Android refused the installation/)).toBeVisible();
});

test('a damaged or foreign package is neither installed nor left on the phone', async ({
  page,
  game,
}) => {
  for (const bad of ['short', 'changed', 'endless', 'older', 'foreign', 'forged']) {
    await startWith(page, game, bad);
    await press(page, 'App update', 'Install');
    await press(page, 'Install permission', 'Later');
    await expect(page.getByText(/download was damaged/), bad).toBeVisible();
    expect(await opened(page), bad).toEqual([]);
    await expect.poll(() => keptPackages(page), bad).toEqual([]);
  }
});

test('an interrupted download shows an error, and the next start tries again', async ({
  page,
  game,
}) => {
  await startWith(page, game, 'good');
  await expect(offer(page)).toBeVisible();
  await page.evaluate(() => window.phone?.settings({ online: false }));
  await press(page, 'App update', 'Install');
  await press(page, 'Install permission', 'Later');
  await expect(page.getByText(/Could not get the update/)).toBeVisible();
  await page.evaluate(() => window.phone?.settings({ online: true }));
  await page.reload();
  await expect(offer(page)).toBeVisible();
});

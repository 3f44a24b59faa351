import type { Page } from '@playwright/test';
import { expect, type Game, test } from './game.ts';
import { key, leaveReport, signInAs } from './steps.ts';

// The very first minutes, on a phone that knows nothing of the game yet.

test.use({ introduction: true });

const system = (page: Page, answer: string) =>
  page.getByRole('alertdialog').getByRole('button', { name: answer, exact: true }).click();
const title = (page: Page, name: string | RegExp) => page.getByRole('heading', { name });
const place = (page: Page) => title(page, /^Your place: /);
const tabs = (page: Page) => page.getByRole('tab');

async function begin(page: Page, game: Game): Promise<void> {
  await page.goto(game.url);
  await key(page, 'Begin').click();
  await expect(title(page, 'The scanner needs your location')).toBeVisible();
}

async function allow(page: Page): Promise<void> {
  await key(page, 'Allow').click();
  await system(page, 'Allow');
}

test('a stranger reads the ground, and scans it with one press more', async ({ page, game }) => {
  await begin(page, game);
  await allow(page);
  await expect(place(page)).toBeVisible();
  // The map has its points already: no scan waits for them.
  await game.control('/dev/troubles', { path: '/v1/map-points', delayMs: 15_000, times: 9 });
  await key(page, 'Scan right here').dblclick();
  await expect(title(page, 'First card!')).toBeVisible();
  await leaveReport(page);
  await expect(tabs(page)).toHaveCount(3);
  expect(await game.calls('/v1/scan')).toMatchObject([{ status: 200 }]);

  await page.reload();
  await expect(tabs(page)).toHaveCount(3);
  await expect(key(page, 'Begin')).toHaveCount(0);
});

test('whoever refuses is told so, and can go on to the map, which asks no second time', async ({
  page,
  game,
}) => {
  await begin(page, game);
  await key(page, 'Allow').click();
  await system(page, 'Don’t allow');
  await expect(title(page, 'The scanner is blind without a location')).toBeVisible();
  await key(page, 'To the map').click();
  await expect(key(page, 'TURN ON LOCATION')).toBeVisible();
  // No second question, and no second explanation.
  expect(await page.evaluate(() => window.phone?.alerts.length)).toBe(1);
});

test('the location can still be allowed after the back button has closed the question', async ({
  page,
  game,
}) => {
  await begin(page, game);
  await key(page, 'Allow').click();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await page.evaluate(() => window.phone?.back());
  await expect(title(page, 'The scanner is blind without a location')).toBeVisible();
  await allow(page);
  await expect(place(page)).toBeVisible();
});

test('whoever allows the area alone is asked for the place by the first scan, which then is made', async ({
  page,
  game,
}) => {
  await begin(page, game);
  await key(page, 'Allow').click();
  await system(page, 'Approximate only');
  await key(page, 'Scan right here').click();
  await system(page, 'Keep approximate');
  await key(page, 'ALLOW PRECISE LOCATION').click();
  await system(page, 'Change to precise');
  await expect(title(page, 'First card!')).toBeVisible();
});

test('each thing that keeps the place from the game is named, and once mended goes on by itself', async ({
  page,
  game,
}) => {
  await page.addInitScript(() => {
    window.phoneStart = { location: { permission: 'denied', services: false, signal: false } };
  });
  await begin(page, game);
  await key(page, 'Allow').click();
  await system(page, 'Don’t allow');
  await key(page, 'Open settings').click();
  await system(page, '○  Location permission');
  await system(page, 'Done');
  await expect(title(page, 'Location is turned off')).toBeVisible();
  await key(page, 'Open settings').click();
  await system(page, 'OK');
  await expect(title(page, 'Reading the ground under you')).toBeVisible();
  await expect(key(page, 'Reading…')).toBeDisabled();

  await game.control('/dev/troubles', { path: '/v1/map-points', drop: 'before', times: 99 });
  await page.evaluate(() => window.phone?.location.signal(true));
  await expect(title(page, 'No connection')).toBeVisible();
  await game.control('/dev/troubles', undefined, 'DELETE');
  await key(page, 'Try again').click();
  await expect(place(page)).toBeVisible();
});

test('a map that was opened without a server plays as soon as that answers', async ({
  page,
  game,
}) => {
  await page.clock.install();
  await begin(page, game);
  await game.control('/dev/troubles', { path: '/v1/map-points', drop: 'before', times: 99 });
  await allow(page);
  await expect(title(page, 'No connection')).toBeVisible();
  await key(page, 'To the map').click();
  await expect(key(page, 'NO CONNECTION')).toBeVisible();
  await game.control('/dev/troubles', undefined, 'DELETE');
  await page.clock.fastForward(20_000);
  await expect(key(page, 'SCAN')).toBeVisible();
});

test('a first start without network says so, and begins once there is one', async ({
  page,
  game,
}) => {
  await game.control('/dev/troubles', { path: '/v1/*', drop: 'before', times: 99 });
  await page.goto(game.url);
  await expect(page.getByText('No connection to the server', { exact: false })).toBeVisible();
  await game.control('/dev/troubles', undefined, 'DELETE');
  await expect(key(page, 'Begin')).toBeVisible();
});

test('the way back leads through the steps, and a start anew to the first of them', async ({
  page,
  game,
}) => {
  await begin(page, game);
  await page.keyboard.press('Escape');
  await key(page, 'Begin').click();
  await allow(page);
  await expect(place(page)).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(key(page, 'Begin')).toBeVisible();
  await page.reload();
  await expect(key(page, 'Begin')).toBeVisible();
});

test('a player who comes back signs in, and is at the map without a lesson', async ({
  page,
  game,
}) => {
  await begin(page, game);
  await allow(page);
  await page.keyboard.press('Escape');
  await key(page, 'Already playing? Sign in').click();
  await signInAs(page, 'Mary Anning');
  await expect(title(page, 'Saved')).toBeVisible();
  await leaveReport(page);
  await expect(tabs(page)).toHaveCount(3);
  expect(await game.calls('/v1/scan')).toEqual([]);
});

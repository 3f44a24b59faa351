import type { Page } from '@playwright/test';
import { expect, type Game, test } from './game.ts';
import { button, closeScanReport, holdRequests, signInAs } from './steps.ts';

// The first minutes after a new installation.

test.use({ introduction: true });

const system = (page: Page, answer: string) =>
  page.getByRole('alertdialog').getByRole('button', { name: answer, exact: true }).click();
const title = (page: Page, name: string | RegExp) => page.getByRole('heading', { name });
const place = (page: Page) => title(page, /^Your place: /);
const tabs = (page: Page) => page.getByRole('tab');

async function begin(page: Page, game: Game): Promise<void> {
  await page.goto(game.url);
  await button(page, 'Begin').click();
  await expect(title(page, 'The scanner needs your location')).toBeVisible();
}

async function allow(page: Page): Promise<void> {
  await button(page, 'Allow').click();
  await system(page, 'Allow');
}

test('a new player allows the location, and makes the first scan with one more press', async ({
  page,
  game,
}) => {
  await begin(page, game);
  await allow(page);
  await expect(place(page)).toBeVisible();
  // The map already has its points, so the scan must not wait for a new response.
  await game.control('/dev/faults', { path: '/v1/map-points', delayMs: 15_000, times: 9 });
  await button(page, 'Scan right here').dblclick();
  await expect(title(page, 'First card!')).toBeVisible();
  await closeScanReport(page);
  await expect(tabs(page)).toHaveCount(3);
  expect(await game.calls('/v1/scan')).toMatchObject([{ status: 200 }]);

  await page.reload();
  await expect(tabs(page)).toHaveCount(3);
  await expect(button(page, 'Begin')).toHaveCount(0);
});

test('a player who denies the location sees why it is needed, and can open the map without another prompt', async ({
  page,
  game,
}) => {
  await begin(page, game);
  await button(page, 'Allow').click();
  await system(page, 'Don’t allow');
  await expect(title(page, 'The scanner is blind without a location')).toBeVisible();
  await button(page, 'To the map').click();
  await expect(button(page, 'TURN ON LOCATION')).toBeVisible();
  // The system dialog and the explanation appear only once.
  expect(await page.evaluate(() => window.phone?.alerts.length)).toBe(1);
});

test('the location can still be allowed after the back button closed the system dialog', async ({
  page,
  game,
}) => {
  await begin(page, game);
  await button(page, 'Allow').click();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await page.evaluate(() => window.phone?.back());
  await expect(title(page, 'The scanner is blind without a location')).toBeVisible();
  await allow(page);
  await expect(place(page)).toBeVisible();
});

test('a player with approximate location is asked for the precise one at the first scan, which then continues', async ({
  page,
  game,
}) => {
  await begin(page, game);
  await button(page, 'Allow').click();
  await system(page, 'Approximate only');
  await button(page, 'Scan right here').click();
  await system(page, 'Keep approximate');
  await button(page, 'ALLOW PRECISE LOCATION').click();
  await system(page, 'Change to precise');
  await expect(title(page, 'First card!')).toBeVisible();
});

test('each reason for a missing position is explained, and the introduction continues once it is solved', async ({
  page,
  game,
}) => {
  await page.addInitScript(() => {
    window.phoneStart = { location: { permission: 'denied', services: false, signal: false } };
  });
  await begin(page, game);
  await button(page, 'Allow').click();
  await system(page, 'Don’t allow');
  await button(page, 'Open settings').click();
  await system(page, '○  Location permission');
  await system(page, 'Done');
  await expect(title(page, 'Location is turned off')).toBeVisible();
  await button(page, 'Open settings').click();
  await system(page, 'OK');
  await expect(title(page, 'Reading the ground under you')).toBeVisible();
  await expect(button(page, 'Reading…')).toBeDisabled();

  await game.control('/dev/faults', { path: '/v1/map-points', drop: 'before', times: 99 });
  await page.evaluate(() => window.phone?.location.signal(true));
  await expect(title(page, 'No connection')).toBeVisible();
  // Otherwise the app could succeed by itself before the press.
  const sendRequests = await holdRequests(page, /\/map-points/);
  await button(page, 'Try again').click();
  await game.control('/dev/faults', undefined, 'DELETE');
  sendRequests();
  await expect(place(page)).toBeVisible();
});

test('a map that was opened without a server works as soon as the server responds', async ({
  page,
  game,
}) => {
  await page.clock.install();
  await begin(page, game);
  await game.control('/dev/faults', { path: '/v1/map-points', drop: 'before', times: 99 });
  await allow(page);
  await expect(title(page, 'No connection')).toBeVisible();
  await button(page, 'To the map').click();
  await expect(button(page, 'NO CONNECTION')).toBeVisible();
  await game.control('/dev/faults', undefined, 'DELETE');
  await page.clock.fastForward(20_000);
  await expect(button(page, 'SCAN')).toBeVisible();
});

test('a first start offline shows an error, and continues once the phone is online', async ({
  page,
  game,
}) => {
  await game.control('/dev/faults', { path: '/v1/*', drop: 'before', times: 99 });
  await page.goto(game.url);
  await expect(page.getByText('No connection to the server', { exact: false })).toBeVisible();
  await game.control('/dev/faults', undefined, 'DELETE');
  await expect(button(page, 'Begin')).toBeVisible();
});

test('the back button leads back through the steps, and a restart to the first one', async ({
  page,
  game,
}) => {
  await begin(page, game);
  await page.keyboard.press('Escape');
  await button(page, 'Begin').click();
  await allow(page);
  await expect(place(page)).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(button(page, 'Begin')).toBeVisible();
  await page.reload();
  await expect(button(page, 'Begin')).toBeVisible();
});

test('a returning player signs in, and skips the introduction', async ({ page, game }) => {
  await begin(page, game);
  await allow(page);
  await page.keyboard.press('Escape');
  await button(page, 'Already playing? Sign in').click();
  await signInAs(page, 'Mary Anning');
  await expect(title(page, 'Saved')).toBeVisible();
  await closeScanReport(page);
  await expect(tabs(page)).toHaveCount(3);
  expect(await game.calls('/v1/scan')).toEqual([]);
});

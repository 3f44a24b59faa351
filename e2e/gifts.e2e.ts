import type { Page } from '@playwright/test';
import type { Game } from './game.ts';
import { expect, test } from './game.ts';
import { button, closeScanReport, leaveAndReturn, scan, signInAs } from './steps.ts';

/** Another player sends a gift. */
const present = (game: Game, way: 'link' | 'friend') =>
  game.control('/dev/player', { present: { way } }) as Promise<{ code?: string }>;

const openKey = (page: Page) => button(page, 'Open the box').last();
const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name });

test('a gift link opened before the first find waits, and its box appears right after the find', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  const { code } = await present(game, 'link');
  await page.goto(`${game.url}/g/${code}`);
  await expect(page).toHaveURL(`${game.url}/`);
  await expect.poll(async () => (await game.calls(`/v1/gifts/${code}/claim`)).length).toBe(1);
  await scan(page);
  await closeScanReport(page);
  await expect(heading(page, /^Gift from /)).toBeVisible();

  // The server opens the gift, but the phone never receives the response.
  const path = `/v1/gifts/${code}/open`;
  await game.control('/dev/faults', { path, drop: 'after', times: 99 });
  await openKey(page).click();
  await expect(heading(page, 'No connection')).toBeVisible();
  await game.control('/dev/faults', undefined, 'DELETE');
  await page.reload();
  await openKey(page).click();
  // The new card is revealed, instead of shown as one that the player already has.
  await expect(button(page, 'To the card')).toBeVisible();
  await button(page, 'To the map').click();
  await expect(page).toHaveURL(`${game.url}/`);
});

test('gifts open one after another, and an error explains why one cannot be opened', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await scan(page);
  await closeScanReport(page);
  await present(game, 'friend');
  await present(game, 'friend');
  await page.reload();
  await expect(heading(page, /^Gift from /)).toBeVisible();
  // The request does not reach the server. The app repeats it as soon as it can.
  await game.control('/dev/faults', { path: '/v1/me/gifts/in/*', drop: 'before', times: 99 });
  await openKey(page).click();
  await expect(heading(page, 'No connection')).toBeVisible();
  await game.control('/dev/faults', undefined, 'DELETE');
  await leaveAndReturn(page);
  await button(page, 'Next').click();
  await openKey(page).click();
  await button(page, 'To the map').click();
  await expect(page).toHaveURL(`${game.url}/`);
  await page.goto(`${game.url}/gift/ABCD2345`);
  await expect(heading(page, 'No such gift')).toBeVisible();
  await button(page, 'To the map').click();
  await expect(page).toHaveURL(`${game.url}/`);
});

test('a gift code that was typed in opens its box once', async ({ page, game }) => {
  await page.goto(game.url);
  await scan(page);
  await closeScanReport(page);
  const { code = '' } = await present(game, 'link');
  await page.getByRole('tab', { name: 'Profile' }).click();
  await button(page, 'Friend code').click();
  await page.getByRole('textbox').fill(code);
  await page.keyboard.press('Enter');
  await expect(heading(page, /^Gift from /)).toBeVisible();
  await page.evaluate(() => window.phone?.back());
  await expect(heading(page, /^Gift from /)).toHaveCount(0);
  await page.getByRole('tab', { name: 'Map' }).click();
  await expect(button(page, /^(SCAN|GO TO THE POINT)$/)).toBeVisible();
  // The map waits a moment before it opens anything.
  await page.waitForTimeout(1500);
  await expect(heading(page, /^Gift from /)).toHaveCount(0);
});

test('a gift box is still there after the session has ended and the player signs in again', async ({
  page,
  game,
}) => {
  await page.goto(`${game.url}/profile`);
  await signInAs(page, 'mary@example.com');
  await closeScanReport(page);
  await page.getByRole('tab', { name: 'Map' }).click();
  await scan(page);
  await closeScanReport(page);
  await present(game, 'friend');
  await page.reload();
  await expect(heading(page, /^Gift from /)).toBeVisible();
  await game.voidTokens();
  await leaveAndReturn(page);
  await signInAs(page, 'mary@example.com');
  await openKey(page).click();
  await expect(button(page, 'To the card')).toBeVisible();
});

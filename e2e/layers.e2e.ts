import type { Page } from '@playwright/test';
import { expect, type Game, test } from './game.ts';
import { button, closeScanReport, holdRequests, reopenAfter, signInAs } from './steps.ts';

const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name });
const back = (page: Page) => page.evaluate(() => window.phone?.back());

async function startWith(page: Page, game: Game, state: object): Promise<void> {
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  await reopenAfter(page, () => game.control('/dev/player', state));
}

test('the back button closes the panel that the album has opened over the map', async ({
  page,
  game,
}) => {
  await startWith(page, game, { study: 'second', kitDone: true });
  await page.getByRole('tab', { name: 'Album' }).click();
  await button(page, 'Not met yet').first().click();
  await button(page, 'Where it might be').click();
  await expect(button(page, 'Make it my goal')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Map', selected: true })).toBeVisible();
  await back(page);
  await expect(button(page, 'Make it my goal')).toHaveCount(0);
});

test('the back button closes an explained term, not the creatures behind it', async ({
  page,
  game,
}) => {
  await startWith(page, game, { kitDone: true, completedWhileAway: true });
  await button(page, 'Open').click();
  await page
    .getByRole('button', { name: /^Help: / })
    .first()
    .click();
  const term = heading(page, /^(COULD HAVE LIVED|REAL FIND)/i);
  await expect(term).toBeVisible();
  await back(page);
  await expect(term).toHaveCount(0);
  await expect(button(page, 'Next')).toBeVisible();
});

test('the summary of a walk opens although a point is selected', async ({ page, game }) => {
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  const state = { kitDone: true, walkedKm: 2, showEveryPoint: true };
  const { points } = (await game.control('/dev/player', state)) as { points: { open: string } };
  await page.goto(`${game.url}/?focusPointId=${points.open}&focusToken=1`);
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.getByLabel('Walk summary').click();
  await expect(heading(page, 'Walk')).toBeVisible();
});

test('a guest who signs in above the offer to sign in continues there', async ({ page, game }) => {
  await startWith(page, game, { guestDemoEnded: true, stones: ['home'] });
  await expect(heading(page, 'Keep playing')).toBeVisible();
  await page.evaluate(() => window.phone?.notifications.tap({ kind: 'homeCall' }));
  await expect(page).toHaveURL(/\/pouch$/);
  await button(page, 'Clean it').last().click();
  await expect(page).toHaveURL(/\/stone\//);
  await button(page, 'Clean it').last().click();
  await expect(heading(page, 'You can gift and swap')).toBeVisible();
  await signInAs(page, 'mary@example.com');
  await expect(heading(page, "What's inside")).toBeVisible();
});

test('a report that opens over the result of a sign-in leaves it open', async ({ page, game }) => {
  await page.goto(game.url);
  const send = await holdRequests(page, /\/v1\/scan$/);
  await button(page, 'SCAN').click();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await signInAs(page, 'mary@example.com');
  await expect(heading(page, 'Saved')).toBeVisible();
  send();
  await closeScanReport(page, /^Next: /);
  await expect(heading(page, 'Saved')).toBeVisible();
});

test('a report that opens over a sheet of the album leads to the map', async ({ page, game }) => {
  await startWith(page, game, { study: 'second', kitDone: true });
  const send = await holdRequests(page, /\/v1\/scan$/);
  await button(page, 'SCAN').click();
  await page.getByRole('tab', { name: 'Album' }).click();
  await button(page, 'Not met yet').first().click();
  await expect(button(page, 'Where it might be')).toBeVisible();
  send();
  await closeScanReport(page, /^Next: /);
  await expect(page.getByRole('tab', { name: 'Map', selected: true })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

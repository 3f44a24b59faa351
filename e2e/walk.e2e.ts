import type { Page } from '@playwright/test';
import { expect, test } from './game.ts';
import { button, closeScanReport, scan } from './steps.ts';

const summary = (page: Page) => page.getByRole('heading', { name: 'Walk', exact: true });
const onMap = (page: Page) => expect(page.getByRole('tab', { name: 'Map' })).toBeVisible();
const goTo = (page: Page, { lat, lng }: { lat: number; lng: number }) =>
  page.evaluate((fix) => window.phone?.location.set(fix), { lat, lng });

test('the summary of a walk with two scans appears as soon as the walk has ended', async ({
  page,
  game,
}) => {
  test.slow();
  await page.goto(game.url);
  const points = page.waitForResponse(/map-points/);
  const first = await scan(page);
  const { nearestUnread } = await (await points).json();
  await closeScanReport(page);
  await game.control('/dev/clock', { hours: 0.05 });
  await goTo(page, nearestUnread.point);
  const second = await scan(page);
  await closeScanReport(page);

  await game.control('/dev/faults', { path: '/v1/walks/*', method: 'POST', delayMs: 500 });
  await button(page, 'Walk summary').dblclick();
  await expect(summary(page)).toBeVisible();
  const xp = (first.scanner?.gainedXp ?? 0) + (second.scanner?.gainedXp ?? 0);
  await expect(page.getByText(`XP this walk: ${xp}`)).toBeVisible();
  await expect(page.getByText('New creatures: 2')).toBeVisible();
  expect(await game.calls('/v1/walks/current/finish')).toHaveLength(1);
  await page.keyboard.press('Escape');
  await onMap(page);
});

test('a summary appears once, although the server is not notified that it was seen', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  const seen = { path: '/v1/walks/*', method: 'POST', drop: 'before', times: 99 };
  await game.control('/dev/faults', seen);
  await game.control('/dev/player', { walkBrought: 'route' });
  await page.reload();
  await expect(summary(page)).toBeVisible();
  await page.goto(`${game.url}/walk-summary`);
  await onMap(page);
  await page.waitForTimeout(1500);
  await expect(summary(page)).toHaveCount(0);
});

test('a press on the map just after the summary has opened keeps it, and mounts no second map', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  await game.control('/dev/player', { spares: ['triceratops'], walkBrought: 'route' });
  await page.reload();
  await expect(summary(page)).toBeVisible();
  const album = { name: /^Album .+: \d of \d$/, includeHidden: true };
  await page.getByRole('button', album).dispatchEvent('click');
  await page.waitForTimeout(500);
  await expect(summary(page)).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Map', includeHidden: true })).toHaveCount(1);
});

test('a summary stays open if a notification has started the app', async ({ page, game }) => {
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  await game.control('/dev/player', { walkBrought: 'route' });
  await game.control('/dev/faults', { path: '/v1/map-points', delayMs: 3000, times: 9 });
  await page.addInitScript(() => {
    const notifications = { permission: 'granted' as const, pressed: { kind: 'walkCall' } };
    window.phoneStart = { ...window.phoneStart, notifications };
  });
  await page.reload();
  await expect(summary(page)).toBeVisible();
  await page.waitForTimeout(1500);
  await expect(summary(page)).toBeVisible();
});

test('if two screens are due at a start, the second one appears after the first was seen', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  await game.control('/dev/player', { walkBrought: 'everything', completedWhileAway: true });
  await page.reload();
  await expect(summary(page)).toBeVisible();
  const away = page.getByRole('heading', { name: /^While you were away/ });
  await page.waitForTimeout(1000);
  await expect(away).toHaveCount(0);
  await page.keyboard.press('Escape');
  await expect(away).toBeFocused();
});

test('a goal is set once on a slow network, and stays if the response is lost', async ({
  page,
  game,
}) => {
  const goal = button(page, 'Your goal. See where it might be');
  const target = '/v1/me/where-to-look/target';
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  await game.control('/dev/player', { study: 'second', kitDone: true });
  await page.reload();
  await button(page, 'A goal the instrument suggests. See where it might be').click();
  await button(page, 'Pick another').click();
  await button(page, 'Not met yet').first().click();
  await button(page, 'Where it might be').click();

  await game.control('/dev/faults', { path: target, method: 'PUT', delayMs: 1500 });
  await button(page, 'Make it my goal').dblclick();
  await expect(goal).toBeVisible();
  await expect(button(page, 'Drop the goal')).toHaveCount(0);
  const changes = await game.calls(target);
  expect(changes.filter(({ method }) => method === 'PUT')).toHaveLength(1);

  await goal.click();
  await game.control('/dev/faults', {
    path: target,
    method: 'DELETE',
    drop: 'before',
    times: 99,
  });
  await button(page, 'Drop the goal').click();
  const ends = async () =>
    (await game.calls(target)).filter(({ method }) => method === 'DELETE').length;
  await expect.poll(ends).toBeGreaterThan(0);
  await expect(button(page, 'Drop the goal')).toBeEnabled();
  await game.control('/dev/faults', undefined, 'DELETE');
  await button(page, 'Drop the goal').click();
  await expect(goal).toHaveCount(0);
});

import type { Page } from '@playwright/test';
import { sitesNear } from '../server/world/sites.ts';
import { lowTideSince } from '../server/world/tide.ts';
import { expect, type Game, test } from './game.ts';
import { button, closeScanReport, scan, signInAs, switchToRussian } from './steps.ts';

/** Allows notifications. `pressed` is the notification that has started the app. */
const startWith = (page: Page, pressed?: Record<string, unknown>) =>
  page.addInitScript((pressed) => {
    const notifications = { permission: 'granted' as const, pressed };
    window.phoneStart = { ...window.phoneStart, notifications };
  }, pressed);

const shown = (page: Page) =>
  page.evaluate(() =>
    window.phone?.notifications.shown.map(({ title, data }) => ({ title, data })),
  );
const isRegistered = (game: Game) =>
  expect.poll(() => game.calls('/v1/me/push-token')).not.toHaveLength(0);

test('the walk reminder arrives once, at the chosen hour, in the language of the game', async ({
  page,
  game,
}) => {
  const later = (hours: number) => game.control('/dev/clock', { hours });
  // Starts at half past six tomorrow evening, so that no hour begins between two steps.
  const evening = new Date().setHours(24 + 18, 30);
  await later((evening - Date.now()) / 3_600_000);
  await startWith(page);
  await page.goto(`${game.url}/profile`);
  await switchToRussian(page);
  const call = page.getByRole('switch', { name: 'Звать меня на прогулку' });
  await expect(call).toBeEnabled();
  await call.click();
  await button(page, /^Во сколько/).click();
  await page.getByRole('radio', { name: '19:00' }).click();
  await expect(button(page, 'Во сколько, 19:00')).toBeVisible();
  await expect
    .poll(async () => (await game.calls('/v1/me/push-token')).at(-1)?.body)
    .toMatchObject({ locale: 'ru' });
  await expect
    .poll(() => game.calls('/v1/me/walk-call'))
    .toContainEqual(expect.objectContaining({ status: 200, body: { enabled: true, hour: 19 } }));

  expect(await shown(page)).toEqual([]);
  await later(1);
  const walk = { title: 'Yoth Kelva', data: { kind: 'walkCall' } };
  await expect.poll(() => shown(page)).toEqual([walk]);
  await expect(page.getByText('Прогулка со сканером. Сканер уже готов.')).toBeVisible();
  await call.click();
  await expect(call).not.toBeChecked();
  const off = { status: 200, body: expect.objectContaining({ enabled: false }) };
  await expect
    .poll(() => game.calls('/v1/me/walk-call'))
    .toContainEqual(expect.objectContaining(off));
  await later(24);
  // Notifications arrive in order: a second reminder would be there before this one.
  await game.control('/dev/push', { kind: 'tradeReceived' });
  const trade = expect.objectContaining({ data: { kind: 'tradeReceived' } });
  await expect.poll(() => shown(page)).toEqual([walk, trade]);
});

test('a hidden tab keeps no connection open, and receives its notifications once it is visible', async ({
  page,
  game,
}) => {
  const setHidden = (value: boolean) =>
    page.evaluate((value) => {
      Object.defineProperty(document, 'hidden', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, value);
  await startWith(page);
  const connected = page.waitForRequest(/\/dev\/push/);
  await page.goto(`${game.url}/profile`);
  await connected;
  await isRegistered(game);
  await setHidden(true);
  // A browser opens at most six connections to a server. These five leave one for requests.
  await page.evaluate(() => {
    for (const token of 'abcde') new EventSource(`/dev/push?token=${token}`);
  });
  expect(await page.evaluate(async () => (await fetch('/')).ok)).toBe(true);

  await game.control('/dev/push', { kind: 'homeCall' });
  expect(await shown(page)).toEqual([]);
  await setHidden(false);
  await expect.poll(() => shown(page)).toMatchObject([{ data: { kind: 'homeCall' } }]);
});

test('a notification that starts the app opens its screen, and back leads only to the map', async ({
  page,
  game,
}) => {
  await startWith(page, { kind: 'homeCall' });
  await page.goto(game.url);
  await expect(page).toHaveURL(/\/pouch$/);
  await page.evaluate(() => window.phone?.back());
  await expect(page.getByRole('tab', { name: 'Map', selected: true })).toBeVisible();

  await isRegistered(game);
  const { points } = (await game.control('/dev/player', { showEveryPoint: true })) as {
    points: { completed: string };
  };
  await game.control('/dev/revive', { pointId: points.completed, cause: 'rain' });
  await game.control('/dev/push', { kind: 'washout' });
  const message = page.getByRole('button', { name: 'A point woke up after the rain' });
  const place = /: (.*)\.$/.exec(await message.innerText())?.[1] ?? 'nowhere';
  await message.dispatchEvent('click');
  await expect(page.getByRole('dialog')).toContainText(place);
  await expect(page.getByRole('dialog')).toContainText('Woke up after the rain');

  // Pressing a notification closes everything that covers the screens, even the report of a find once
  // the player has seen it.
  const pressed = (kind: string) =>
    page.evaluate((kind) => window.phone?.notifications.tap({ kind }), kind);
  await page.evaluate(() => window.phone?.back());
  await scan(page);
  const report = page.getByRole('heading', { name: 'First card!' });
  await expect(report).toBeVisible();
  await expect(async () => {
    await pressed('homeCall');
    await expect(report).toHaveCount(0, { timeout: 500 });
  }).toPass();
  await expect(page).toHaveURL(/\/pouch$/);
  await pressed('walkCall');
  await page.getByRole('tab', { name: 'Profile' }).click();
  await button(page, /^Game language/).click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await pressed('walkCall');
  await expect(page.getByRole('tab', { name: 'Map', selected: true })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // From a second map, the back button would lead to the pouch again.
  await expect(page.getByRole('tab', { name: 'Map', includeHidden: true })).toHaveCount(1);
});

test('a notification about a trade reaches its player, but nobody on a phone that was signed out', async ({
  page,
  game,
}) => {
  await startWith(page);
  await page.goto(`${game.url}/profile`);
  await signInAs(page, 'mary@example.com');
  await closeScanReport(page);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await isRegistered(game);
  const trade = () => game.control('/dev/player', { present: { way: 'trade' } });
  await game.control('/dev/player', { study: 'second' });
  await trade();
  const told = { title: 'Trade done', data: { kind: 'tradeReceived' } };
  await expect.poll(() => shown(page)).toEqual([told]);

  // A player who closed the box without opening it finds it again by the same notification.
  const box = page.getByRole('heading', { name: /^Trade: / });
  for (const _time of ['first', 'again']) {
    await page.evaluate(() => window.phone?.notifications.tap({ kind: 'tradeReceived' }));
    await expect(box).toBeVisible();
    await page.evaluate(() => window.phone?.back());
    await expect(box).toHaveCount(0);
  }
  await page.getByRole('tab', { name: 'Profile' }).click();

  // The sign-out does not reach the server.
  await game.control('/dev/faults', { path: '/v1/me/push-token', drop: 'before', times: 99 });
  await button(page, 'Sign out').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Sign out' }).click();
  await expect(button(page, 'Sign in with Google')).toBeVisible();
  await trade();
  await page.evaluate(() => window.phone?.notifications.tap({ kind: 'homeCall' }));
  await page.waitForTimeout(500);
  expect(await shown(page)).toEqual([told]);
  await expect(button(page, 'Sign in with Google')).toBeVisible();
});

test('a player who has scanned at low tide is offered a reminder of the next one', async ({
  page,
  game,
}) => {
  const beach = { lat: 50.7252, lng: -2.9366 };
  const shores = sitesNear(beach, 3000, 200).map(({ site }) => site);
  const shore = shores.find(({ tidal, buried }) => tidal && !buried)!;
  const isLowIn = (hours: number) =>
    lowTideSince(shore, new Date(Date.now() + hours * 3_600_000)) !== null;
  const hours = [...Array(14).keys()].find((start) => isLowIn(start) && isLowIn(start + 1));
  await game.control('/dev/clock', { hours });
  await page.addInitScript(
    ({ lat, lng }) => {
      const location = { permission: 'granted' as const, fix: { lat, lng } };
      window.phoneStart = { notifications: { permission: 'granted' }, location };
    },
    { lat: shore.lat, lng: shore.lng },
  );
  await page.goto(game.url);
  // The ground underfoot comes first, then the point on the shore.
  for (const _ of ['here', 'shore']) {
    await scan(page);
    await closeScanReport(page);
  }
  const accept = button(page, 'Remind me');
  await expect(accept).toBeVisible();
  for (const tab of ['Album', 'Map']) await page.getByRole('tab', { name: tab }).click();
  await accept.click();
  await expect
    .poll(async () => (await game.calls('/v1/me/push-token')).at(-1)?.body)
    .toMatchObject({ lowTide: true });
});

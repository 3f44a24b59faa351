import type { Page } from '@playwright/test';
import { expect, type Game, test } from './game.ts';
import {
  button,
  closeScanReport,
  holdRequests,
  reopenAfter,
  scan,
  signInAs,
  switchToRussian,
} from './steps.ts';

const mary = 'mary@example.com';
const setting = (page: Page, name: string) => page.getByRole('switch', { name });

test('settings persist after a restart, and a rejected change shows the server’s value again', async ({
  page,
  game,
}) => {
  await page.goto(`${game.url}/profile`);
  await setting(page, 'Scanner sounds').click();
  await setting(page, 'Notifications').click();
  await button(page, 'Allow').click();
  const call = setting(page, 'Invite me for a walk');
  await expect(call).toBeChecked();
  await button(page, /^At what time/).click();
  await page.getByRole('radio', { name: '19:00' }).click();
  await expect(button(page, 'At what time, 19:00')).toBeVisible();

  // Both changes fail, one after the other. Neither may stay visible as if it were saved.
  const refusal = { path: '/v1/me/walk-call', method: 'PUT', status: 500, times: 2 };
  await game.control('/dev/faults', refusal);
  const sendRequests = await holdRequests(page, /\/walk-call$/);
  await call.click();
  await expect(call).not.toBeChecked();
  await call.click();
  await expect(call).toBeChecked();
  sendRequests();
  const refused = async () =>
    (await game.calls('/v1/me/walk-call')).filter(({ status }) => status === 500);
  await expect.poll(refused).toHaveLength(2);
  // After a refusal, the app requests the settings again.
  const latest = async () => (await game.calls('/v1/me/walk-call')).at(-1);
  await expect.poll(latest).toMatchObject({ method: 'GET', status: 200 });
  await expect(call).toBeChecked();

  // Only the response is lost: the server has saved the change. Browsers repeat the request.
  const loss = { path: '/v1/me/walk-call', method: 'PUT', drop: 'after', times: 99 };
  await game.control('/dev/faults', loss);
  await call.click();
  const statuses = async () => (await game.calls('/v1/me/walk-call')).map(({ status }) => status);
  await expect.poll(statuses).toContain(null);
  await expect.poll(latest).toMatchObject({ method: 'GET', status: 200 });
  await expect(call).not.toBeChecked();
  await game.control('/dev/faults', undefined, 'DELETE');
  await call.click();
  await expect(call).toBeChecked();

  await switchToRussian(page);
  await page.reload();
  await expect(setting(page, 'Звуки сканера')).not.toBeChecked();
  await expect(setting(page, 'Уведомления')).toBeChecked();
  await expect(button(page, 'Во сколько, 19:00')).toBeVisible();
});

test('a new name appears immediately although the response is lost, and a rejected one changes nothing', async ({
  page,
  game,
}) => {
  await page.goto(`${game.url}/profile`);
  await page.getByRole('heading').first().getByRole('button').click();
  const names = page.getByRole('dialog').getByRole('button');
  await expect(names).toHaveCount(6);
  const chosen = (await names.nth(1).getAttribute('aria-label')) ?? '';
  await game.control('/dev/faults', { path: '/v1/me/game-name', status: 500 });
  await names.nth(1).click();
  await expect(page.getByText("Couldn't save. Try again").first()).toBeVisible();
  const lost = { path: '/v1/me/game-name', method: 'POST', drop: 'after', times: 99 };
  await game.control('/dev/faults', lost);
  await names.nth(1).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByRole('heading', { name: chosen })).toBeVisible();
});

async function confirmDeletion(page: Page): Promise<void> {
  await button(page, 'Delete account').click();
  await button(page, 'Delete permanently').click();
}

/** Everything that the game has stored on the phone. Works while the app is closed, too. */
async function phoneText(page: Page): Promise<string> {
  const { origins } = await page.context().storageState();
  const entries = origins.flatMap(({ localStorage }) => localStorage);
  return JSON.stringify(entries.filter(({ name }) => !name.includes(':phone:')));
}
const idOf = async (game: Game) => (await game.players())[0]?.id ?? 'nobody';

test('a mouse selects only texts that may be copied', async ({ page, game }) => {
  await page.goto(`${game.url}/profile`);
  await expect(setting(page, 'Scanner sounds')).toBeVisible();
  const heading = page.getByRole('heading').first();
  await expect(heading).toHaveText(/\w/);
  const name = await heading.innerText();
  await page.keyboard.press('Control+A');
  const marked = await page.evaluate(() => String(getSelection()));
  expect(marked).toContain(name.split('\n')[0]);
  expect(marked).not.toContain('Scanner sounds');
});

test('notification settings follow the phone’s permission, which is requested once for each change', async ({
  page,
  game,
}) => {
  await page.goto(`${game.url}/profile`);
  const notifications = setting(page, 'Notifications');
  const asked = () =>
    page.evaluate(() => window.phone?.alerts.filter(({ kind }) => kind === 'permission').length);
  for (const times of [1, 2]) {
    await notifications.click();
    await button(page, 'Don’t allow').click();
    expect(await asked()).toBe(times);
  }
  await expect(
    page.getByText("Notifications are blocked in the phone's settings.").first(),
  ).toBeVisible();
  await button(page, 'Notifications').click();
  await button(page, /^○ +Notifications/).click();
  await button(page, 'Done').click();
  await expect(notifications).toBeChecked();

  await page.evaluate(() => {
    window.phone?.activity('background');
    window.phone?.notifications.permission('denied');
    window.phone?.activity('active');
  });
  await expect(notifications).not.toBeChecked();
  await notifications.click();
  await button(page, 'Allow').click();
  await expect(notifications).toBeChecked();
  await expect(setting(page, 'Invite me for a walk')).toBeChecked();
  expect(await asked()).toBe(3);
});

test('a deleted account is removed from server and phone, even if the response was lost', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await scan(page);
  await closeScanReport(page);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await signInAs(page, mary);
  await closeScanReport(page);
  await page.getByRole('tab', { name: 'Profile' }).click();
  const id = await idOf(game);
  await expect.poll(() => phoneText(page)).toContain(id);

  await game.control('/dev/faults', { path: '/v1/me', method: 'DELETE', status: 500, times: 2 });
  await confirmDeletion(page);
  await expect(page.getByText('Account not deleted')).toBeVisible();
  expect(await game.players()).toHaveLength(1);

  await game.control('/dev/faults', { path: '/v1/me', method: 'DELETE', drop: 'after' });
  await confirmDeletion(page);
  await expect(page.getByRole('heading', { name: 'Account deleted' })).toBeVisible();
  const left = await phoneText(page);
  expect(left).not.toContain(id);
  expect(left).not.toContain('Card assembled');
  await expect(button(page, 'Sign in with Google')).toBeVisible();
  await expect(page.getByText('Session expired')).toHaveCount(0);
  expect(await game.players()).toHaveLength(0);
});

test('a player cannot sign out before seeing whether the deletion has succeeded', async ({
  page,
  game,
}) => {
  const profile = `${game.url}/profile`;
  await page.goto(profile);
  await signInAs(page, mary);
  await expect.poll(() => game.players()).toMatchObject([{ email: mary }]);
  await page.goto(profile);
  const fault = { path: '/v1/me', method: 'DELETE', status: 503 };
  await game.control('/dev/faults', { ...fault, times: 2, delayMs: 1500 });
  await confirmDeletion(page);
  await expect(button(page, 'Sign out')).toBeDisabled();
  await expect(page.getByText('Account not deleted')).toBeVisible();
  await expect(button(page, 'Sign out')).toBeEnabled();

  // The game is closed before the server has received the request.
  await game.control('/dev/faults', { ...fault, delayMs: 60_000 });
  await confirmDeletion(page);
  await expect(button(page, 'Sign out')).toBeDisabled();
  for (const times of [1, 0]) {
    await page.goto('about:blank');
    await page.goto(profile);
    await expect(button(page, 'Delete account')).toBeEnabled();
    await expect(page.getByText('Account not deleted')).toHaveCount(times);
  }
  expect(await game.players()).toMatchObject([{ email: mary }]);
});

test('a guest who deletes everything sees an announcement of a new game, and gets one', async ({
  page,
  game,
}) => {
  await page.goto(`${game.url}/profile`);
  await expect.poll(() => game.players()).toHaveLength(1);
  const before = await idOf(game);
  await confirmDeletion(page);
  await expect(page.getByText(/The game begins anew/)).toBeVisible();
  await page.evaluate(() => window.phone?.back());
  await expect(button(page, 'SCAN')).toBeVisible();
  expect(await idOf(game)).not.toBe(before);
});

test('closing the game during the deletion leaves none of the player’s data on the phone', async ({
  page,
  game,
}) => {
  const profile = `${game.url}/profile`;
  await page.goto(profile);
  const begin = async () => {
    await signInAs(page, mary);
    await expect.poll(() => game.players()).toMatchObject([{ email: mary }]);
    const id = await idOf(game);
    await expect.poll(() => phoneText(page)).toContain(id);
    await page.goto(profile);
    return id;
  };

  // The server has deleted the account, but its response never arrives.
  const unheard = await begin();
  await game.control('/dev/faults', { path: '/v1/me', method: 'DELETE', stall: true });
  await confirmDeletion(page);
  await expect.poll(() => game.players()).toEqual([]);
  await reopenAfter(page, async () => {});
  await expect(button(page, 'Sign in with Google')).toBeVisible();
  expect(await phoneText(page)).not.toContain(unheard);

  // The server has deleted the account, but returns an error.
  const denied = await begin();
  await game.control('/dev/faults', { path: '/v1/me', method: 'DELETE', drop: 'after' });
  await game.control('/dev/faults', { path: '/v1/me', method: 'DELETE', status: 502 });
  await confirmDeletion(page);
  await expect(button(page, 'Sign in with Google')).toBeVisible();
  await expect(page.getByText('Session expired')).toHaveCount(0);
  expect(await phoneText(page)).not.toContain(denied);

  // The app is closed during the goodbye message, while the player is walking.
  const told = await begin();
  await confirmDeletion(page);
  await expect(page.getByRole('heading', { name: 'Account deleted' })).toBeVisible();
  await page.evaluate(() => {
    window.phone?.location.set({ lat: 50.7261, lng: -2.9377, accuracyM: 5 });
    window.phone?.activity('background');
  });
  await page.goto('about:blank');
  const left = await phoneText(page);
  for (const trace of [told, mary, '50.72']) expect(left).not.toContain(trace);
});

test('a number that grows as it loads does not shrink its neighbours', async ({ page, game }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  const measured = Promise.withResolvers<void>();
  await page.route(/\/v1\/me$/, async (route) => {
    const response = await route.fetch();
    const me = await response.json();
    me.progress.collection.firstFound = 123;
    await measured.promise;
    await route.fulfill({ response, json: me });
  });
  await page.goto(`${game.url}/profile`);
  const sizeOf = (label: RegExp) =>
    page
      .getByRole('img', { name: label })
      .locator('[dir]')
      .first()
      .evaluate((number) => getComputedStyle(number).fontSize);
  const full = await sizeOf(/^Scans: /);
  measured.resolve();
  await expect(page.getByText('123', { exact: true }).first()).toBeVisible();
  expect(await sizeOf(/^Scans: /)).toBe(full);
});

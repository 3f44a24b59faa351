import type { Page } from '@playwright/test';
import { expect, type Game, test } from './game.ts';
import { key, leaveReport, reopenAfter, scan, signInAs, speakRussian } from './steps.ts';

const mary = 'mary@example.com';
const setting = (page: Page, name: string) => page.getByRole('switch', { name });

test('what is set holds over a restart, and what was refused shows what the server has', async ({
  page,
  game,
}) => {
  await page.goto(`${game.url}/profile`);
  await setting(page, 'Scanner sounds').click();
  await setting(page, 'Notifications').click();
  await key(page, 'Allow').click();
  const call = setting(page, 'Invite me for a walk');
  await expect(call).toBeChecked();
  await key(page, /^At what time/).click();
  await page.getByRole('radio', { name: '19:00' }).click();
  await expect(key(page, 'At what time, 19:00')).toBeVisible();

  // Both are refused, one after the other: neither may stay as if it were kept.
  const refusal = { path: '/v1/me/walk-call', method: 'PUT', status: 500, times: 2, delayMs: 300 };
  await game.control('/dev/troubles', refusal);
  await call.click();
  await expect(call).not.toBeChecked();
  await call.click();
  await expect(call).toBeChecked();
  const refused = async () =>
    (await game.calls('/v1/me/walk-call')).filter(({ status }) => status === 500);
  await expect.poll(refused).toHaveLength(2);
  await expect(call).toBeChecked();

  // Only the answer is lost: what the server has taken stands.
  await game.control('/dev/troubles', { path: '/v1/me/walk-call', method: 'PUT', drop: 'after' });
  const asked = async () => (await game.calls('/v1/me/walk-call')).length;
  const before = await asked();
  await call.click();
  await expect.poll(asked).toBe(before + 2);
  await expect(call).not.toBeChecked();
  await call.click();
  await expect(call).toBeChecked();

  await speakRussian(page);
  await page.reload();
  await expect(setting(page, 'Звуки сканера')).not.toBeChecked();
  await expect(setting(page, 'Уведомления')).toBeChecked();
  await expect(key(page, 'Во сколько, 19:00')).toBeVisible();
});

test('a new name stands at once, though its answer is lost, and one that was refused changes nothing', async ({
  page,
  game,
}) => {
  await page.goto(`${game.url}/profile`);
  await page.getByRole('heading').first().getByRole('button').click();
  const names = page.getByRole('dialog').getByRole('button');
  await expect(names).toHaveCount(6);
  const chosen = (await names.nth(1).getAttribute('aria-label')) ?? '';
  await game.control('/dev/troubles', { path: '/v1/me/game-name', status: 500 });
  await names.nth(1).click();
  await expect(page.getByText("Couldn't save. Try again").first()).toBeVisible();
  const lost = { path: '/v1/me/game-name', method: 'POST', drop: 'after', times: 99 };
  await game.control('/dev/troubles', lost);
  await names.nth(1).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByRole('heading', { name: chosen })).toBeVisible();
});

async function confirmDeletion(page: Page): Promise<void> {
  await key(page, 'Delete account').click();
  await key(page, 'Delete permanently').click();
}

/** What the game has stored on the phone, also while it is closed. */
async function phoneText(page: Page): Promise<string> {
  const { origins } = await page.context().storageState();
  const entries = origins.flatMap(({ localStorage }) => localStorage);
  return JSON.stringify(entries.filter(({ name }) => !name.includes(':phone:')));
}
const idOf = async (game: Game) => (await game.players())[0]?.id ?? 'nobody';

test('a mouse marks what may be copied, and no other words', async ({ page, game }) => {
  await page.goto(`${game.url}/profile`);
  await expect(setting(page, 'Scanner sounds')).toBeVisible();
  const name = await page.getByRole('heading').first().innerText();
  await page.keyboard.press('Control+A');
  const marked = await page.evaluate(() => String(getSelection()));
  expect(marked).toContain(name.split('\n')[0]);
  expect(marked).not.toContain('Scanner sounds');
});

test('notifications follow what the phone allows, and it is asked once for each wish', async ({
  page,
  game,
}) => {
  await page.goto(`${game.url}/profile`);
  const notifications = setting(page, 'Notifications');
  const asked = () =>
    page.evaluate(() => window.phone?.alerts.filter(({ kind }) => kind === 'permission').length);
  for (const times of [1, 2]) {
    await notifications.click();
    await key(page, 'Don’t allow').click();
    expect(await asked()).toBe(times);
  }
  await expect(
    page.getByText("Notifications are blocked in the phone's settings.").first(),
  ).toBeVisible();
  await key(page, 'Notifications').click();
  await key(page, /^○ +Notifications/).click();
  await key(page, 'Done').click();
  await expect(notifications).toBeChecked();

  await page.evaluate(() => {
    window.phone?.activity('background');
    window.phone?.notifications.permission('denied');
    window.phone?.activity('active');
  });
  await expect(notifications).not.toBeChecked();
  await notifications.click();
  await key(page, 'Allow').click();
  await expect(notifications).toBeChecked();
  await expect(setting(page, 'Invite me for a walk')).toBeChecked();
  expect(await asked()).toBe(3);
});

test('a deleted account is gone from server and phone, also when the answer was lost', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await scan(page);
  await leaveReport(page);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await signInAs(page, mary);
  await leaveReport(page);
  await page.getByRole('tab', { name: 'Profile' }).click();
  const id = await idOf(game);
  await expect.poll(() => phoneText(page)).toContain(id);

  await game.control('/dev/troubles', { path: '/v1/me', method: 'DELETE', status: 500, times: 2 });
  await confirmDeletion(page);
  await expect(page.getByText('Account not deleted')).toBeVisible();
  expect(await game.players()).toHaveLength(1);

  await game.control('/dev/troubles', { path: '/v1/me', method: 'DELETE', drop: 'after' });
  await confirmDeletion(page);
  await expect(page.getByRole('heading', { name: 'Account deleted' })).toBeVisible();
  const left = await phoneText(page);
  expect(left).not.toContain(id);
  expect(left).not.toContain('Card assembled');
  await expect(key(page, 'Sign in with Google')).toBeVisible();
  await expect(page.getByText('Session expired')).toHaveCount(0);
  expect(await game.players()).toHaveLength(0);
});

test('whoever signs in before a slow deletion is answered keeps the account', async ({
  page,
  game,
}) => {
  await page.goto(`${game.url}/profile`);
  await signInAs(page, mary);
  await expect.poll(() => game.players()).toMatchObject([{ email: mary }]);
  await page.goto(`${game.url}/profile`);
  const late = { path: '/v1/me', method: 'DELETE', status: 503, acts: true, delayMs: 4000 };
  await game.control('/dev/troubles', late);
  await confirmDeletion(page);
  await key(page, 'Sign out').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Sign out' }).click();
  const wang = 'wang@example.com';
  await signInAs(page, wang);
  const deletions = async () =>
    (await game.calls('/v1/me')).filter(({ method }) => method === 'DELETE');
  await expect.poll(deletions).toMatchObject([{ status: 503 }]);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(page.getByText(wang)).toBeVisible();
  await expect(key(page, 'Delete account')).toBeEnabled();
  await expect(page.getByText('Account not deleted')).toHaveCount(0);
  expect(await deletions()).toHaveLength(1);
  expect(await game.players()).toMatchObject([{ email: wang }]);
});

test('a guest who deletes everything is told of a new game, and finds one', async ({
  page,
  game,
}) => {
  await page.goto(`${game.url}/profile`);
  await expect.poll(() => game.players()).toHaveLength(1);
  const before = await idOf(game);
  await confirmDeletion(page);
  await expect(page.getByText(/The game begins anew/)).toBeVisible();
  await page.evaluate(() => window.phone?.back());
  await expect(key(page, 'SCAN')).toBeVisible();
  expect(await idOf(game)).not.toBe(before);
});

test('whoever closes the game while the account is deleted leaves nothing on the phone', async ({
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

  // The server has acted, and its answer never comes.
  const unheard = await begin();
  await game.control('/dev/troubles', { path: '/v1/me', method: 'DELETE', stall: true });
  await confirmDeletion(page);
  await expect.poll(() => game.players()).toEqual([]);
  await reopenAfter(page, async () => {});
  await expect(key(page, 'Sign in with Google')).toBeVisible();
  expect(await phoneText(page)).not.toContain(unheard);

  // It has acted, and says that it failed.
  const denied = await begin();
  await game.control('/dev/troubles', { path: '/v1/me', method: 'DELETE', drop: 'after' });
  await game.control('/dev/troubles', { path: '/v1/me', method: 'DELETE', status: 502 });
  await confirmDeletion(page);
  await expect(key(page, 'Sign in with Google')).toBeVisible();
  await expect(page.getByText('Session expired')).toHaveCount(0);
  expect(await phoneText(page)).not.toContain(denied);

  // Closed during the farewell, with the player on the way.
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

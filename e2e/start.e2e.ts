import type { Page } from '@playwright/test';
import { expect, test } from './game.ts';

type LoggedCall = { method: string; path: string };

const tabs = (page: Page) => page.getByRole('tab');

async function callsTo(game: { control: (path: string) => Promise<unknown> }, path: string) {
  const { requests } = (await game.control('/dev/requests')) as { requests: LoggedCall[] };
  return requests.filter((call) => call.path === path).length;
}

test('a fresh install becomes a guest once, and stays that guest', async ({ page, game }) => {
  await page.goto(game.url);
  await expect(tabs(page)).toHaveCount(3);
  await expect.poll(() => callsTo(game, '/v1/me')).toBe(1);
  expect(await callsTo(game, '/v1/auth/guest')).toBe(1);

  await page.reload();
  await expect(tabs(page)).toHaveCount(3);
  expect(await callsTo(game, '/v1/auth/guest')).toBe(1);
  const { players } = (await game.control('/dev/players')) as { players: unknown[] };
  expect(players).toHaveLength(1);
});

for (const { locale, map } of [
  { locale: 'en-US', map: 'Map' },
  { locale: 'ru-RU', map: 'Карта' },
  { locale: 'de-DE', map: 'Карта' },
]) {
  test.describe(locale, () => {
    test.use({ locale });
    test(`speaks the phone's language: ${map}`, async ({ page, game }) => {
      await page.goto(game.url);
      await expect(page.getByRole('tab', { name: map })).toBeVisible();
    });
  });
}

test('a first start without an answer is made up for when the server is back', async ({
  page,
  game,
}) => {
  await game.control('/dev/troubles', { path: '/v1/auth/guest', status: 503 });
  await page.goto(game.url);
  await expect(page.getByRole('button', { name: 'Sign in with Google' })).toBeVisible();
  await page.evaluate(() => {
    window.phone?.settings({ online: false });
    window.phone?.settings({ online: true });
  });
  await expect(tabs(page)).toHaveCount(3);
});

test('a slow server shows that the app is waiting, then the tabs', async ({ page, game }) => {
  await game.control('/dev/troubles', { path: '/v1/auth/guest', delayMs: 1500 });
  await page.goto(game.url);
  await expect(page.getByText('Loading…')).toBeVisible();
  await expect(tabs(page)).toHaveCount(3);
});

test('a guest whom the server no longer knows goes on as a new one', async ({ page, game }) => {
  await page.goto(game.url);
  await expect(tabs(page)).toHaveCount(3);
  await game.control('/dev/troubles', {
    path: '/v1/me',
    status: 401,
    body: { error: 'USER_NOT_FOUND' },
  });
  await page.reload();
  await expect.poll(() => callsTo(game, '/v1/auth/guest')).toBe(2);
  await expect(tabs(page)).toHaveCount(3);
});

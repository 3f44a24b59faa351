import { expect, test } from './game.ts';
import {
  button,
  closeScanReport,
  foundName,
  googleButton,
  leaveAndReturn,
  reopenAfter,
  scan,
  signInAs,
} from './steps.ts';

const mary = 'Mary Anning';
const wang = 'Wang Xiaoping';

test('a guest who signs in keeps everything, and a sign-out leaves nothing for the next player', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  const card = page.getByRole('button', { name: foundName(await scan(page)) });
  await closeScanReport(page);

  await page.getByRole('tab', { name: 'Profile' }).click();
  const player = page.getByRole('heading').first().getByRole('button');
  await expect(player).toHaveAccessibleName(/\w/);
  const name = (await player.getAttribute('aria-label')) ?? '';
  await signInAs(page, mary);
  await expect(page.getByRole('heading', { name: 'Saved' })).toBeVisible();
  await closeScanReport(page);
  expect((await game.players()).map(({ email }) => email)).toEqual(['mary@example.com']);
  await page.getByRole('tab', { name: 'Album' }).click();
  await expect(card).toBeVisible();

  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(page.getByRole('heading', { name })).toBeVisible();
  await page.getByRole('button', { name: 'Sign out' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Sign out' }).click();
  await expect(googleButton(page)).toBeVisible();
  // The log stays on the phone for its player. The steps below check that nobody else sees it.
  const kept = () => page.evaluate(() => JSON.stringify(localStorage));
  await expect.poll(kept).toContain('Card assembled');

  // Responses for the next player are delayed, so anything visible now would belong to the first
  // one.
  await game.control('/dev/faults', { path: '/v1/*', method: 'GET', delayMs: 30_000, times: 99 });
  await signInAs(page, wang);
  await page.getByRole('tab', { name: 'Album' }).click();
  await expect(page.getByLabel('Loading your album…')).toBeVisible();
  await expect(card).toHaveCount(0);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(page.getByRole('button', { name: 'Sign out' })).toBeVisible();
  await expect(page.getByText(name, { exact: true })).toHaveCount(0);
  await page.getByRole('button', { name: /^Log/ }).click();
  await expect(page.getByText(/^(Badge\b|Card assembled)/)).toHaveCount(0);
  expect(await kept()).not.toContain('Card assembled');
});

test('the screens close when the server ends the session', async ({ page, game }) => {
  await page.clock.install();
  await page.goto(`${game.url}/profile`);
  await signInAs(page, mary);
  await expect(page.getByRole('heading', { name: 'Saved' })).toBeVisible();
  const body = { error: 'USER_NOT_FOUND' };
  await game.control('/dev/faults', {
    path: '/v1/*',
    method: 'GET',
    status: 401,
    body,
    times: 9,
  });
  // After a minute, an app that returns to the foreground refetches its data.
  await page.clock.fastForward(61_000);
  await leaveAndReturn(page);
  await expect(page.getByText('Session expired. Sign in again.')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Saved' })).toHaveCount(0);
});

test('a scan that needs an account is made after the guest has signed in, and only once', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  await expect.poll(() => game.players()).toHaveLength(1);
  await game.control('/dev/player', { guestDemoEnded: true });
  await button(page, 'SCAN').click();
  await expect(page.getByRole('heading', { name: 'You can gift and swap' })).toBeVisible();
  await signInAs(page, mary);
  await closeScanReport(page);
  const statuses = (await game.calls('/v1/scan')).map(({ status }) => status);
  expect(statuses).toEqual([403, 200]);
});

test('a guest accepts the offer to save the game, and sees the result once', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  await reopenAfter(page, () => game.control('/dev/player', { guestDemoEnded: true }));
  await expect(page.getByRole('heading', { name: 'Keep playing' })).toBeVisible();
  await signInAs(page, mary);
  await expect(page.getByRole('heading', { name: 'Saved' })).toBeVisible();
  await closeScanReport(page, 'Continue');
  await expect(page.getByRole('tab', { name: 'Map', selected: true })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Saved' })).toHaveCount(0);
});

test('an action that needs an account offers the sign-in, and a guest can decline', async ({
  page,
  game,
}) => {
  const refuse = () =>
    game.control('/dev/faults', {
      path: '/v1/me',
      status: 403,
      body: { error: 'LOGIN_REQUIRED', retry: { action: 'invite' } },
    });
  const sheet = page.getByRole('heading', { name: 'You can gift and swap' });

  await refuse();
  await page.goto(`${game.url}/profile`);
  await expect(sheet).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(sheet).toHaveCount(0);
  await expect.poll(() => game.calls('/v1/me/asks/outcome')).toHaveLength(1);

  await reopenAfter(page, refuse);
  await expect(sheet).toBeVisible();
  await signInAs(page, mary);
  await expect(sheet).toHaveCount(0);
  await expect
    .poll(async () => (await game.calls('/v1/me/asks/outcome')).at(-1)?.body)
    .toEqual({
      kind: 'signin',
      trigger: 'need',
      outcome: 'signed_in',
    });
});

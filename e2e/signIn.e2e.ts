import { expect, test } from './game.ts';
import { foundName, googleKey, key, leaveReport, reopenAfter, scan, signInAs } from './steps.ts';

const mary = 'Mary Anning';
const wang = 'Wang Xiaoping';

test('a guest signs in and keeps everything; a sign-out leaves nothing for the next player', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  const card = page.getByRole('button', { name: foundName(await scan(page)) });
  await leaveReport(page);

  await page.getByRole('tab', { name: 'Profile' }).click();
  const player = page.getByRole('heading').first().getByRole('button');
  await expect(player).toHaveAccessibleName(/\w/);
  const name = (await player.getAttribute('aria-label')) ?? '';
  await signInAs(page, mary);
  await expect(page.getByRole('heading', { name: 'Saved' })).toBeVisible();
  await leaveReport(page);
  expect((await game.players()).map(({ email }) => email)).toEqual(['mary@example.com']);
  await page.getByRole('tab', { name: 'Album' }).click();
  await expect(card).toBeVisible();

  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(page.getByRole('heading', { name })).toBeVisible();
  await page.getByRole('button', { name: 'Sign out' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Sign out' }).click();
  await expect(googleKey(page)).toBeVisible();
  // The log waits for its player: nobody else may find it below.
  const kept = () => page.evaluate(() => JSON.stringify(localStorage));
  await expect.poll(kept).toContain('Card assembled');

  // Nothing of the next player has come yet: what shows now could only be the first one's.
  await game.control('/dev/troubles', { path: '/v1/*', method: 'GET', delayMs: 30_000, times: 99 });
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

test('a session that the server ends takes its screens with it', async ({ page, game }) => {
  await page.clock.install();
  await page.goto(`${game.url}/profile`);
  await signInAs(page, mary);
  await expect(page.getByRole('heading', { name: 'Saved' })).toBeVisible();
  const body = { error: 'USER_NOT_FOUND' };
  await game.control('/dev/troubles', {
    path: '/v1/*',
    method: 'GET',
    status: 401,
    body,
    times: 9,
  });
  // An app that comes back asks again for what is a minute old.
  await page.clock.fastForward(61_000);
  await page.evaluate(() => {
    window.phone?.activity('background');
    window.phone?.activity('active');
  });
  await expect(page.getByText('Session expired. Sign in again.')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Saved' })).toHaveCount(0);
});

test('a scan that needs an account is made once the guest has signed in, and only once', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(key(page, 'SCAN')).toBeVisible();
  await expect.poll(() => game.players()).toHaveLength(1);
  await game.control('/dev/player', { guestDemoEnded: true });
  await key(page, 'SCAN').click();
  await expect(page.getByRole('heading', { name: 'You can gift and swap' })).toBeVisible();
  await signInAs(page, mary);
  await leaveReport(page);
  const statuses = (await game.calls('/v1/scan')).map(({ status }) => status);
  expect(statuses).toEqual([403, 200]);
});

test('a guest takes up the offer to keep playing, and is told once how it went', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(key(page, 'SCAN')).toBeVisible();
  await reopenAfter(page, () => game.control('/dev/player', { guestDemoEnded: true }));
  await expect(page.getByRole('heading', { name: 'Keep playing' })).toBeVisible();
  await signInAs(page, mary);
  await expect(page.getByRole('heading', { name: 'Saved' })).toBeVisible();
  await leaveReport(page, 'Continue');
  await expect(page.getByRole('tab', { name: 'Map', selected: true })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Saved' })).toHaveCount(0);
});

test('a refused action asks a guest to sign in, and takes no for an answer', async ({
  page,
  game,
}) => {
  const refuse = () =>
    game.control('/dev/troubles', {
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

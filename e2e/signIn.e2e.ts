import type { Page } from '@playwright/test';
import { expect, test } from './game.ts';

/** The one in front: a sheet may lie over the profile, which has its own. */
const google = (page: Page) => page.getByRole('button', { name: 'Sign in with Google' }).last();
const mary = 'Mary Anning';
const wang = 'Wang Xiaoping';

test.beforeEach(({ page }) =>
  page.addInitScript(() => {
    window.phoneStart = { location: { permission: 'granted' } };
  }),
);

async function signInAs(page: Page, account: string): Promise<void> {
  await google(page).click();
  await page.getByText(account).click();
}

test('a guest signs in and keeps everything; a sign-out leaves nothing for the next player', async ({
  page,
  game,
}) => {
  await page.goto(`${game.url}/profile`);
  await signInAs(page, mary);
  await expect(page.getByRole('heading', { name: 'Saved' })).toBeVisible();
  await page.getByRole('button', { name: 'To the map' }).click();
  expect((await game.players()).map(({ email }) => email)).toEqual(['mary@example.com']);

  await page.getByRole('tab', { name: 'Profile' }).click();
  const name = await page.getByRole('heading').first().innerText();
  await page.getByRole('button', { name: 'Sign out' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Sign out' }).click();
  await expect(google(page)).toBeVisible();
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('accessToken');

  await page.reload();
  await signInAs(page, wang);
  await game.control('/dev/troubles', { path: '/v1/me', delayMs: 2000 });
  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(page.getByRole('button', { name: 'Sign out' })).toBeVisible();
  await expect(page.getByText(name, { exact: true })).toHaveCount(0);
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

  await refuse();
  await page.reload();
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

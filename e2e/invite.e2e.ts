import { idToken } from '../server/testing/testServer.ts';
import { expect, type Game, test } from './game.ts';
import { button, closeScanReport, leaveAndReturn } from './steps.ts';

test.use({ introduction: true });

/** Calls the server as a player with an account, who has an invite code. */
async function signInHost({ url }: Game) {
  let token: string | null = null;
  const ask = async (path: string, body?: object) => {
    const headers = { 'content-type': 'application/json', authorization: `Bearer ${token}` };
    const method = body ? 'POST' : 'GET';
    return (await fetch(url + path, { method, headers, body: JSON.stringify(body) })).json();
  };
  token = (await ask('/v1/auth/google', { idToken: idToken('host') })).accessToken;
  return ask;
}

test('an invite leads through the app store and the first card to a new look for both players', async ({
  page,
  game,
}) => {
  const askAsHost = await signInHost(game);
  const { codeDisplay } = await askAsHost('/v1/me/invite');
  await page.addInitScript((code) => {
    window.phoneStart = { installReferrer: `utm_source=shop&invite=${code}` };
  }, codeDisplay);
  // Browsers repeat a dropped request automatically.
  const redeem = { path: '/v1/me/invite/redeem', drop: 'after', times: 2 };
  await game.control('/dev/faults', redeem);
  await page.goto(game.url);
  await expect(page.getByLabel(/ invited you. A gift after your first card$/)).toBeVisible();
  await button(page, 'Begin').click();
  await button(page, 'Allow').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Allow', exact: true }).click();
  await button(page, 'Scan right here').click();
  await expect(page.getByRole('heading', { name: 'First card!' })).toBeVisible();
  await closeScanReport(page);

  const gift = page.getByRole('heading', { name: /^A gift: .+ invited you$/ });
  await expect(gift).toBeVisible();
  await game.control('/dev/faults', { path: '/v1/me/invite/gifts/*', drop: 'before', times: 99 });
  await button(page, 'Open').last().click();
  await expect(page.getByText('Look “Companion”')).toBeVisible();
  const { invite } = await askAsHost('/v1/me');
  expect(invite.gifts).toMatchObject([{ role: 'host', look: { name: 'Guide' } }]);

  // The server was not notified that the gift was seen, so it returns it again.
  await page.reload();
  // The map continues with the next prompt instead of showing the gift again.
  await expect(page.getByText(/^Open the starter kit/)).toBeVisible();
  await expect(gift).toHaveCount(0);
  const told = page.waitForResponse((answer) => /\/gifts\/.*\/shown$/.test(answer.url()));
  await game.control('/dev/faults', undefined, 'DELETE');
  await leaveAndReturn(page);
  expect((await told).status()).toBe(200);
});

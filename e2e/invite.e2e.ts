import { idToken } from '../server/testing/play.ts';
import { expect, type Game, test } from './game.ts';
import { key, leaveReport } from './steps.ts';

test.use({ introduction: true });

/** Asks the server as an account that has a code for friends. */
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

test('an invite leads through the shop and the first card to a look for each side', async ({
  page,
  game,
}) => {
  const askAsHost = await signInHost(game);
  const { codeDisplay } = await askAsHost('/v1/me/invite');
  await page.addInitScript((code) => {
    window.phoneStart = { installReferrer: `utm_source=shop&invite=${code}` };
  }, codeDisplay);
  // Browsers send a dropped request again by themselves.
  const redeem = { path: '/v1/me/invite/redeem', drop: 'after', times: 2 };
  await game.control('/dev/troubles', redeem);
  await page.goto(game.url);
  await expect(page.getByLabel(/ invited you. A gift after your first card$/)).toBeVisible();
  await key(page, 'Begin').click();
  await key(page, 'Allow').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Allow', exact: true }).click();
  await key(page, 'Scan right here').click();
  await expect(page.getByRole('heading', { name: 'First card!' })).toBeVisible();
  await leaveReport(page);

  const gift = page.getByRole('heading', { name: /^A gift: .+ invited you$/ });
  await expect(gift).toBeVisible();
  await game.control('/dev/troubles', { path: '/v1/me/invite/gifts/*', drop: 'before', times: 99 });
  await key(page, 'Open').last().click();
  await expect(page.getByText('Look “Companion”')).toBeVisible();
  const { invite } = await askAsHost('/v1/me');
  expect(invite.gifts).toMatchObject([{ role: 'host', look: { name: 'Guide' } }]);

  // The server has not heard that it was seen, and brings it once more.
  await page.reload();
  // The map goes on with what comes next.
  await expect(page.getByText(/^Open the starter kit/)).toBeVisible();
  await expect(gift).toHaveCount(0);
  await game.control('/dev/troubles', undefined, 'DELETE');
  const told = page.waitForResponse((answer) => /\/gifts\/.*\/shown$/.test(answer.url()));
  await page.evaluate(() => {
    window.phone?.activity('background');
    window.phone?.activity('active');
  });
  expect((await told).status()).toBe(200);
});

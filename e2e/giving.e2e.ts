import type { Page } from '@playwright/test';
import type { Game } from './game.ts';
import { expect, test } from './game.ts';
import { key, leaveReport, scan, signInAs } from './steps.ts';

const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name });

/** Signs in on a phone of this name, and tells who plays there. */
async function signIn(game: Game, page: Page, phone: string, account: string): Promise<string> {
  await page.goto(`${game.url}/profile?phone=${phone}`);
  await signInAs(page, account);
  await expect(heading(page, 'Saved')).toBeVisible();
  return (await game.players()).at(-1)?.id ?? '';
}

/** Three creatures with two spares of each. */
const fillPouch = (game: Game, playerId: string) =>
  game.control('/dev/player', { playerId, study: 'second' });

/** What the phone has handed to another app. */
async function sharedText(page: Page): Promise<string> {
  const shared = page.getByRole('alertdialog');
  const text = await shared.getByRole('paragraph').innerText();
  await shared.getByRole('button', { name: 'Done' }).click();
  return text;
}

test('a spare given by link makes friends, and one comes back in the game', async ({
  page,
  game,
  context,
}) => {
  test.slow();
  const ann = await signIn(game, page, 'ann', 'Mary Anning');
  await fillPouch(game, ann);
  await page.goto(`${game.url}/pouch?phone=ann`);
  await key(page, /^Give, /)
    .first()
    .click();
  const send = key(page, 'Gift with a link');
  await send.dblclick();
  const link = /http\S+/.exec(await sharedText(page))?.[0];
  await expect(send).toHaveCount(0);
  const calls = await game.calls('/v1/me/gifts');
  expect(calls.filter(({ method }) => method === 'POST')).toHaveLength(1);
  await expect(key(page, 'Gift waiting for a friend: 1')).toBeVisible();

  const other = await context.newPage();
  const bo = await signIn(game, other, 'bo', 'Wang Xiaoping');
  await game.control('/dev/next-find', { taxonId: 'smilodon', whole: true });
  await other.goto(`${game.url}/?phone=bo`);
  await scan(other);
  await leaveReport(other);
  await other.goto(`${link}?phone=bo`);
  await key(other, 'Open the box').last().click();
  await expect(key(other, 'To the card')).toBeVisible();

  await page.goto(`${game.url}/?phone=ann`);
  await page.getByText(/: new cell$/).click();
  await expect(key(page, 'Remove friend')).toBeVisible();

  await fillPouch(game, bo);
  await other.goto(`${game.url}/friends?phone=bo`);
  await key(other, /^\w+ \w+$/).click();
  await key(other, /^(Smilodon|Sabre)/).click();
  await key(other, 'Gift to a friend').click();
  await expect(key(other, 'Gift to a friend')).toHaveCount(0);
  await page.goto(`${game.url}/?phone=ann`);
  await expect(heading(page, /^Gift from /)).toBeVisible();
});

test('a lost answer gives nothing away twice, and a waiting gift comes back', async ({
  page,
  game,
}) => {
  await fillPouch(game, await signIn(game, page, 'ann', 'Mary Anning'));
  await page.goto(`${game.url}/pouch?phone=ann`);
  await key(page, /^Give, /)
    .first()
    .click();
  // Browsers send a dropped request again by themselves.
  const trouble = { path: '/v1/me/gifts', method: 'POST', drop: 'after', times: 20 };
  await game.control('/dev/troubles', trouble);
  const send = key(page, 'Gift with a link');
  await send.click();
  await expect(page.getByText('Offline — try again')).toBeVisible();
  await game.control('/dev/troubles', undefined, 'DELETE');
  await send.click();
  await sharedText(page);
  await key(page, 'Gift waiting for a friend: 1').click();
  await key(page, 'Take back').click();
  await expect(key(page, 'Take back')).toHaveCount(0);
  await expect(key(page, /^Gift waiting/)).toHaveCount(0);
});

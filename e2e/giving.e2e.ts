import type { Page } from '@playwright/test';
import type { Game } from './game.ts';
import { expect, test } from './game.ts';
import { key, leaveReport, scan, signInAs } from './steps.ts';

const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name });

type Player = { page: Page; id: string; phone: string };

/** Somebody with an account and spares, among them of a creature that nobody else has. */
async function play(game: Game, page: Page, account: string, taxonId: string): Promise<Player> {
  const phone = `phone=${taxonId}`;
  await game.control('/dev/next-find', { taxonId, kind: 'CONFIRMED', whole: true });
  await page.goto(`${game.url}/?${phone}`);
  await scan(page);
  await leaveReport(page);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await signInAs(page, account);
  await expect(heading(page, 'Saved')).toBeVisible();
  await leaveReport(page);
  const id = (await game.players()).at(-1)?.id ?? '';
  await game.control('/dev/player', { playerId: id, study: 'second' });
  return { page, id, phone };
}

/** The key of the creature's own line in the pouch. */
const giveKey = (page: Page, place: number) => key(page, 'Give').nth(place);

test('a spare given by link makes friends, and one comes back in the game', async ({
  page,
  game,
  browser,
}) => {
  const ann = await play(game, page, 'Mary Anning', 'triceratops');
  const other = await browser.newPage();
  const bo = await play(game, other, 'Wang Xiaoping', 'smilodon');

  await page.goto(`${game.url}/pouch?${ann.phone}`);
  await giveKey(page, 0).click();
  const send = key(page, 'Gift with a link');
  await send.dblclick();
  await expect(send).toHaveCount(0);
  const sent = await game.calls('/v1/me/gifts');
  expect(sent.filter(({ method }) => method === 'POST')).toHaveLength(1);
  await expect(key(page, 'Gift waiting for a friend: 1')).toBeVisible();
  const { text } = (await page.evaluate(() => window.phone?.shared.at(-1))) as { text: string };
  const link = /http\S+/.exec(text)?.[0] ?? '';

  await other.goto(`${link}?${bo.phone}`);
  await key(other, 'Open the box').last().click();
  await key(other, 'To the map').click();
  await page.goto(`${game.url}/?${ann.phone}`);
  await page.getByText(/: (new cell|gold|\+1 sample|bonus)$/).click();
  await expect(key(page, 'Remove friend')).toBeVisible();

  await other.getByRole('tab', { name: 'Profile' }).click();
  await key(other, 'Friends').click();
  await other
    .getByRole('button', { name: /\w+ \w+/ })
    .last()
    .click();
  await key(other, /^Smilodon/).click();
  await key(other, 'Gift to a friend').click();
  await expect(key(other, 'Gift to a friend')).toHaveCount(0);
  await page.reload();
  await expect(heading(page, /^Gift from /)).toBeVisible();
  await other.close();
});

test('a lost answer gives nothing away twice, and a waiting gift comes back', async ({
  page,
  game,
}) => {
  const { phone } = await play(game, page, 'Mary Anning', 'triceratops');
  await page.goto(`${game.url}/pouch?${phone}`);
  await giveKey(page, 0).click();
  await game.control('/dev/troubles', { path: '/v1/me/gifts', method: 'POST', drop: 'after' });
  const send = key(page, 'Gift with a link');
  await send.click();
  await expect(page.getByText('Offline — try again')).toBeVisible();
  await send.click();
  await expect(send).toHaveCount(0);
  await key(page, 'Gift waiting for a friend: 1').click();
  await key(page, 'Take back').click();
  await expect(key(page, 'Take back')).toHaveCount(0);
  await expect(key(page, /^Gift waiting/)).toHaveCount(0);
});

import type { Page } from '@playwright/test';
import type { Game } from './game.ts';
import { expect, test } from './game.ts';
import { button, sharedText, signInAs } from './steps.ts';

const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name });

/** Signs in on the phone with this name, as a player with a spare of each of these creatures. */
async function signIn(game: Game, page: Page, phone: string, account: string, spares: string[]) {
  // Keeps toasts visible long enough to press them, even on a busy machine.
  await page.addInitScript(() => {
    window.phoneStart = { ...window.phoneStart, settings: { timeToActMs: 60_000 } };
  });
  await page.goto(`${game.url}/profile?phone=${phone}`);
  await signInAs(page, account);
  await expect(heading(page, 'Saved')).toBeVisible();
  await game.control('/dev/player', { spares, fieldDays: 3 });
}

/** Signs in two players in two windows. Returns the second window. */
async function signInBoth(game: Game, page: Page): Promise<Page> {
  const other = await page.context().newPage();
  await signIn(game, page, 'ann', 'Mary Anning', ['triceratops']);
  await signIn(game, other, 'bo', 'Wang Xiaoping', ['smilodon']);
  return other;
}

async function sent(game: Game, path: string) {
  const calls = await game.calls(path);
  return calls.filter(({ method }) => method === 'POST').map(({ status }) => status);
}

test('a spare given by link makes two players friends, and the friend gives one back in the game', async ({
  page,
  game,
}) => {
  test.slow();
  const other = await signInBoth(game, page);

  await page.goto(`${game.url}/pouch?phone=ann`);
  await button(page, /^Give, /).click();
  const send = button(page, 'Gift with a link');
  await send.dblclick();
  const link = /http\S+/.exec(await sharedText(page))?.[0];
  await expect(send).toHaveCount(0);
  expect(await sent(game, '/v1/me/gifts')).toEqual([200]);
  const waiting = button(page, 'Gift waiting for a friend: 1');
  await expect(waiting).toBeVisible();

  await other.goto(`${link}?phone=bo`);
  await button(other, 'Open the box').last().click();
  await button(other, 'To the card').click();
  await expect(other).toHaveURL(/\/card\//);
  await other.evaluate(() => window.phone?.back());
  await expect(button(other, 'To the card')).toBeVisible();
  await expect(button(other, 'Gift back')).toBeVisible();
  // The pouch still shows the gift until it is refreshed.
  await waiting.click();
  await expect(waiting).toHaveCount(0);
  await page.goto(`${game.url}/?phone=ann`);
  await page.getByText(/: new cell$/).click();
  await expect(button(page, 'Remove friend')).toBeVisible();
  await page.goto(`${link}?phone=ann`);
  await expect(heading(page, 'Your gift was opened')).toBeVisible();

  await other.goto(`${game.url}/friends?phone=bo`);
  await button(other, /^\w+ \w+$/).click();
  await button(other, /^(Smilodon|Sabre)/).click();
  await button(other, 'Gift to a friend').click();
  await expect(button(other, 'Gift to a friend')).toHaveCount(0);
  await page.goto(`${game.url}/?phone=ann`);
  await expect(heading(page, /^Gift from /)).toBeVisible();
});

test('two players press the same trade: the spares are swapped once, and both receive their box', async ({
  page,
  game,
}) => {
  test.slow();
  const other = await signInBoth(game, page);
  const windows = [['ann', page, 'Triceratops'] as const, ['bo', other, 'Smilodon'] as const];
  for (const [phone, one, mine] of windows) {
    await one.goto(`${game.url}/pouch?for=trade&phone=${phone}`);
    await button(one, `Trade, ${mine}`).click();
    await button(one, 'Trade').last().click();
    await expect(button(one, 'On trade: 1')).toBeVisible();
  }
  const swap = (one: Page) => button(one, 'Trade').last();
  for (const [phone, one] of windows) {
    await one.goto(`${game.url}/trades?phone=${phone}`);
    // Offers of real players are listed before those of simulated ones.
    await button(one, /^You give .+, you get /)
      .first()
      .click();
    await expect(swap(one)).toBeEnabled();
  }
  for (const one of [page, other]) {
    await swap(one).dblclick();
    await button(one, 'Open the box').last().click();
    await expect(button(one, 'To the card')).toBeVisible();
    const sounds = await one.evaluate(() => window.phone?.sounds.map(({ name }) => name));
    expect(sounds?.filter((name) => name === 'celebrate-new')).toHaveLength(1);
  }
  expect(await sent(game, '/v1/me/trades')).toEqual([200, 409]);
});

test('a lost response gives nothing away twice, and a waiting gift can be taken back', async ({
  page,
  game,
}) => {
  await signIn(game, page, 'ann', 'Mary Anning', ['triceratops']);
  await page.goto(`${game.url}/pouch?phone=ann`);
  await button(page, /^Give, /).click();
  // Browsers repeat a dropped request automatically.
  const trouble = { path: '/v1/me/gifts', method: 'POST', drop: 'after', times: 99 };
  await game.control('/dev/faults', trouble);
  const send = button(page, 'Gift with a link');
  await send.click();
  await expect(page.getByText('Offline — try again')).toBeVisible();
  await game.control('/dev/faults', undefined, 'DELETE');
  await send.click();
  await sharedText(page);
  await button(page, 'Gift waiting for a friend: 1').click();
  await button(page, 'Take back').click();
  await expect(button(page, 'Take back')).toHaveCount(0);
  await expect(button(page, /^Gift waiting/)).toHaveCount(0);
});

test('a gift that was taken back on its own page stays taken back after a network failure', async ({
  page,
  game,
}) => {
  await signIn(game, page, 'ann', 'Mary Anning', ['triceratops']);
  await page.goto(`${game.url}/pouch?phone=ann`);
  await button(page, /^Give, /).click();
  await button(page, 'Gift with a link').click();
  const link = /http\S+/.exec(await sharedText(page))?.[0] ?? '';
  await page.goto(`${link}?phone=ann`);
  await expect(heading(page, 'This is your gift')).toBeVisible();
  await game.control('/dev/faults', { path: '/v1/gifts/*', drop: 'before', times: 99 });
  await button(page, 'Take back').click();
  await expect(heading(page, /^(This gift is gone|Your gift was opened)$/)).toHaveText(
    'This gift is gone',
  );
});

test('an error response to a successful request adds no second spare to the trade shelf', async ({
  page,
  game,
}) => {
  await signIn(game, page, 'ann', 'Mary Anning', ['triceratops', 'triceratops']);
  const trouble = { path: '/v1/me/trades/shelf', method: 'POST', status: 503, acts: true };
  await game.control('/dev/faults', trouble);
  await page.goto(`${game.url}/pouch?for=trade&phone=ann`);
  await button(page, 'Trade, Triceratops').click();
  await button(page, 'Trade').last().click();
  await expect(button(page, 'On trade: 1')).toBeVisible();
  expect(await sent(game, '/v1/me/trades/shelf')).toEqual([503]);
});

test('a guest who signs in to give a creature continues with the account’s spare of it', async ({
  page,
  game,
}) => {
  await signIn(game, page, 'ann', 'Mary Anning', ['triceratops']);
  await page.goto(`${game.url}/?phone=new`);
  await expect(button(page, 'SCAN')).toBeVisible();
  await game.control('/dev/player', { spares: ['triceratops'], fieldDays: 3 });
  await page.goto(`${game.url}/pouch?phone=new`);
  await button(page, /^Give, /).click();
  await signInAs(page, 'Mary Anning');
  await button(page, 'Continue').click();
  await expect(heading(page, /^Triceratops/)).toBeFocused();
  await expect(button(page, 'Gift with a link')).toBeEnabled();
});

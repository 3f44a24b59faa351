/*
 * Tests the album against a running game server: a card opened from its cell, unknown cards opened
 * by address, and a place followed to its finds and on to the map. `game.control` first sets up
 * faults or the player's holdings on the server, then the page is pressed and checked. That order
 * matters, because a press sends its request at once.
 */
import type { Card } from '../src/contract/card.ts';
import { expect, test } from './game.ts';
import { button, closeScanReport, foundName, scan } from './steps.ts';

test.use({ contextOptions: { reducedMotion: 'reduce' } });

test('a card seen before opens offline; a new one shows an error, and loads on retry', async ({
  page,
  game,
}) => {
  // The clock must be replaced before the app loads, so that the app's timers obey `fastForward`.
  await page.clock.install();
  await page.goto(game.url);
  const find = await scan(page);
  const name = foundName(find);
  const title = page.getByRole('heading', { name, exact: true });
  await closeScanReport(page);
  await page.getByRole('tab', { name: 'Album' }).click();
  const cell = page.getByRole('button', { name }).first();
  const error = page.getByText("Couldn't load the card.");

  // Otherwise the app could load the card by itself before the test presses "Retry".
  await page.route('**/v1/me', (route) => route.abort());
  await game.control('/dev/faults', {
    path: `/v1/cards/${find.card?.id}`,
    status: 500,
    times: 50,
  });
  await cell.click();
  await expect(page.getByLabel('Loading…')).toBeVisible();
  // Each attempt moves the app's clock 5 seconds on, then looks for the error for 200 ms of real
  // time.
  await expect(async () => {
    await page.clock.fastForward(5000);
    await expect(error).toBeVisible({ timeout: 200 });
  }).toPass();
  await game.control('/dev/faults', undefined, 'DELETE');
  await button(page, 'Retry').click();
  await expect(title).toBeVisible();
  await expect(page.getByLabel(/^FINDS|^Finds worldwide: \d/)).toBeVisible();

  await button(page, 'Back').click();
  // Requests for the card now hang, so the title can only come from what the phone kept.
  await game.control('/dev/faults', {
    path: `/v1/cards/${find.card?.id}`,
    stall: true,
    times: 50,
  });
  await page.clock.fastForward('20:00');
  await cell.click();
  await expect(title).toBeVisible();
});

test('back from a card that was opened by a link leads to the map', async ({ page, game }) => {
  // `a%2Fb` is an id with an encoded slash, which must still count as one part of the path.
  for (const id of ['nobody', 'a%2Fb']) {
    await page.goto(`${game.url}/card/${id}`);
    await expect(page.getByText('There is no such card in your album.').first()).toBeVisible();
    await page.evaluate(() => window.phone?.back());
    await expect(button(page, 'SCAN')).toBeVisible();
  }
});

test('a place of the album opens its finds, and its position on the map', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  const { card } = await scan(page);
  await closeScanReport(page);
  await game.control('/dev/player', { everyCreature: true, places: 5 });
  await page.getByRole('tab', { name: 'Album' }).click();
  // Waiting starts before the press, or a quick response could be missed.
  const collection = page.waitForResponse((answer) => answer.url().includes('/v1/collection'));
  await page.getByRole('tab', { name: 'Places' }).click();
  const { tracks } = await (await collection).json();
  const places: Card[] = tracks.find(({ track }: { track: string }) => track === 'PLACE').items;
  const place = places.find(({ place: record }) => record?.finds?.length);
  // Without a place, `name` would be undefined below and the locator would match any button.
  expect(card && place).toBeTruthy();
  await page.getByRole('button', { name: place?.name }).first().click();
  const title = page.getByRole('heading', { name: place?.name, exact: true });
  await expect(title).toBeVisible();
  const [found] = place?.place?.finds ?? [];
  await page.getByRole('button', { name: new RegExp(`^${found?.name}, `) }).click();
  await expect(page.getByRole('heading', { name: found?.name, exact: true })).toBeVisible();
  await page.evaluate(() => window.phone?.back());
  await expect(title).toBeVisible();
  await button(page, 'Show on map').click();
  await expect(title).toHaveCount(0);
  await expect(page.getByRole('tab', { name: 'Map', selected: true })).toBeVisible();
});

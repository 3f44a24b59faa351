import type { Page } from '@playwright/test';
import { expect, test } from './game.ts';
import { key, scan } from './steps.ts';

const share = (page: Page) => key(page, 'Show a friend');
const sheet = (page: Page) => page.getByRole('alertdialog');

type Shared = { text: string; file: string | null };
const latestShared = (page: Page) =>
  page.evaluate(() => window.phone?.shared.at(-1)) as Promise<Shared>;

/** The size and kind of a picture that the app has handed to another one. */
const pictureOf = (page: Page, file: string | null) =>
  page.evaluate(async (address) => {
    const picture = await (await fetch(address ?? '')).blob();
    const { width, height } = await createImageBitmap(picture);
    return { type: picture.type, width, height };
  }, file);

test('one press sends a find to a friend, who sees it without playing', async ({
  page,
  game,
  browser,
}) => {
  await game.control('/dev/next-find', { taxonId: 'iguanodon', kind: 'CONFIRMED' });
  await page.goto(game.url);
  await scan(page);
  // With the largest letters, too, the picture is the same.
  await page.evaluate(() => window.phone?.settings({ fontScale: 2 }));
  await expect(async () => {
    await share(page).click({ timeout: 1000 });
    await expect(key(page, 'Preparing the picture').or(sheet(page)).first()).toBeVisible({
      timeout: 1000,
    });
  }).toPass();

  await expect(sheet(page).locator('img')).toBeVisible();
  const { text, file } = await latestShared(page);
  expect(text).toContain("Iguanodon is a real paleontologists' find from around here.");
  expect(await pictureOf(page, file)).toEqual({ type: 'image/jpeg', width: 1080, height: 1350 });

  const friend = await browser.newPage();
  await friend.goto(text.split('\n').at(-1) ?? '');
  const poster = friend.getByRole('img', { name: 'Iguanodon' });
  await expect(poster).toBeVisible();
  expect(await poster.evaluate((img: HTMLImageElement) => img.naturalWidth)).toBe(1080);
  await friend.close();

  await key(page, 'Done').click();
  await share(page).click();
  await expect(sheet(page)).toBeVisible();
  expect((await latestShared(page)).text).toBe(text);
  expect(await game.calls('/v1/share')).toHaveLength(1);
});

test('without a network there are words to send', async ({ page, game }) => {
  await page.goto(game.url);
  await scan(page);
  await game.control('/dev/troubles', { path: '/v1/share/draft', drop: 'before', times: 9 });
  await expect(async () => {
    await share(page).click({ timeout: 1000 });
    await expect(sheet(page)).toBeVisible({ timeout: 5000 });
  }).toPass();
  expect(await latestShared(page)).toMatchObject({
    text: expect.stringContaining('Yoth Kelva'),
    file: null,
  });
});

import type { Page } from '@playwright/test';
import { expect, test } from './game.ts';
import { button, scan } from './steps.ts';

const sheet = (page: Page) => page.getByRole('alertdialog');

/**
 * Opens the report with a paused clock. On a busy machine, real time would exceed the four seconds
 * that rendering the image may take.
 */
async function openReport(page: Page, url: string): Promise<void> {
  await page.clock.install();
  await page.goto(url);
  await scan(page);
  await expect(button(page, 'Show a friend')).toBeVisible();
  // The report's buttons work only after its first find was visible for a while.
  await page.clock.pauseAt(Date.now() + 3600_000);
}

const press = (page: Page) => button(page, 'Show a friend').click();

const untilSheet = (page: Page) =>
  expect(async () => {
    await page.clock.runFor(20);
    await expect(sheet(page)).toBeVisible({ timeout: 100 });
  }).toPass({ intervals: [50] });

type Shared = { text: string; file: string | null };
const latestShared = (page: Page) =>
  page.evaluate(() => window.phone?.shared.at(-1)) as Promise<Shared>;

/** Size and type of an image that the app has shared. */
const pictureOf = (page: Page, file: string | null) =>
  page.evaluate(async (address) => {
    const picture = await (await fetch(address ?? '')).blob();
    const { width, height } = await createImageBitmap(picture);
    return { type: picture.type, width, height };
  }, file);

test('one press shares a find with a friend, who can open the link without playing', async ({
  page,
  game,
  browser,
}) => {
  // Simulates a URL in the local network: the clipboard API needs HTTPS or localhost.
  await page.addInitScript(() =>
    Object.defineProperty(navigator, 'clipboard', { value: undefined, configurable: true }),
  );
  await game.control('/dev/next-find', { taxonId: 'iguanodon', kind: 'CONFIRMED' });
  await openReport(page, game.url);
  // A large font size must not change the shared image.
  await page.evaluate(() => window.phone?.settings({ fontScale: 2 }));
  await press(page);
  await expect(button(page, 'Preparing the picture')).toBeVisible();
  await untilSheet(page);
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

  await button(page, 'Copy').click();
  await page.context().grantPermissions(['clipboard-read']);
  const pasted = await page.evaluate(() => {
    Reflect.deleteProperty(navigator, 'clipboard');
    return navigator.clipboard.readText();
  });
  expect(pasted).toBe(text);

  await press(page);
  await untilSheet(page);
  expect((await latestShared(page)).text).toBe(text);
  expect(await game.calls('/v1/share')).toHaveLength(1);
});

test('offline, the app shares a text instead', async ({ page, game }) => {
  await openReport(page, game.url);
  await game.control('/dev/faults', { path: '/v1/share/draft', drop: 'before', times: 99 });
  await press(page);
  await untilSheet(page);
  expect(await latestShared(page)).toMatchObject({
    text: expect.stringContaining('Yoth Kelva'),
    file: null,
  });
});

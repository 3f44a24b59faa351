import type { Page } from '@playwright/test';
import type { MapPointsAnswer } from '../src/contract/mapPoints.ts';
import { expect, test, withMap } from './game.ts';
import { button, closeScanReport, scan, switchToRussian } from './steps.ts';

test.use(withMap);

const middle = { x: 206, y: 446 };
const credit = (page: Page) => page.getByRole('button', { name: 'Where the data comes from' });
const sheet = (page: Page) => page.getByRole('button', { name: 'MOVE CLOSER' });

type CountingWindow = Window & { framesAsked: number };

test.beforeEach(({ page }) =>
  page.addInitScript(() => {
    const { requestAnimationFrame } = window;
    const counted = window as never as CountingWindow;
    counted.framesAsked = 0;
    window.requestAnimationFrame = (draw) => {
      counted.framesAsked += 1;
      return requestAnimationFrame(draw);
    };
  }),
);

const frames = (page: Page) => page.evaluate(() => (window as never as CountingWindow).framesAsked);

/** Waits until no frame was requested for a whole second. Animations may end first. */
const comesToRest = (page: Page) =>
  expect(async () => {
    const before = await frames(page);
    await page.waitForTimeout(1000);
    expect(await frames(page)).toBe(before);
  }).toPass();

async function moves(page: Page): Promise<void> {
  const before = await frames(page);
  await expect.poll(() => frames(page)).toBeGreaterThan(before + 5);
}

/**
 * Opens the map at a point without close neighbours, so that the point is in the middle of the
 * view.
 */
async function openOverPoint(page: Page, url: string) {
  const answered = page.waitForResponse((answer) => answer.url().includes('/v1/map-points'));
  await page.goto(url);
  const { items }: MapPointsAnswer = await (await answered).json();
  const gap = (a: (typeof items)[number], b: typeof a) =>
    Math.hypot(a.lat - b.lat, (a.lng - b.lng) * Math.cos((a.lat * Math.PI) / 180));
  const lonely = (point: (typeof items)[number]) =>
    Math.min(...items.filter((other) => other !== point).map((other) => gap(point, other)));
  const point = items
    .filter(({ placement }) => placement === 'PLACE')
    .reduce((best, next) => (lonely(next) > lonely(best) ? next : best));
  await page.goto(`${url}/?camLat=${point.lat}&camLng=${point.lng}&camToken=there`);
  await expect(credit(page)).toBeVisible();
  await comesToRest(page);
}

/** On a busy machine, the map can look idle before its signs are rendered. Then tap again. */
const opensByTap = (page: Page) =>
  expect(async () => {
    await page.touchscreen.tap(middle.x, middle.y);
    await expect(sheet(page)).toBeVisible({ timeout: 3000 });
  }).toPass();

test.describe('on an idle map', () => {
  test.use({ contextOptions: { reducedMotion: 'reduce' } });

  test('a tap on a sign opens its point, and a drag does not; back from the route returns to its sheet', async ({
    page,
    game,
  }) => {
    await openOverPoint(page, game.url);
    await page.mouse.move(middle.x, middle.y);
    await page.mouse.down();
    await page.mouse.move(middle.x, middle.y / 2, { steps: 5 });
    await page.mouse.move(middle.x, middle.y, { steps: 5 });
    await page.waitForTimeout(300);
    await page.mouse.up();
    await comesToRest(page);
    await expect(sheet(page)).toHaveCount(0);
    await opensByTap(page);

    await button(page, 'Show the walking route to the point').click();
    await expect(sheet(page)).toHaveCount(0);
    await page.keyboard.press('Escape');
    await expect(sheet(page)).toBeVisible();
  });

  test('a tap on the distance to the target shows the whole route again', async ({
    page,
    game,
  }) => {
    await page.goto(game.url);
    await scan(page);
    await closeScanReport(page);
    const distance = button(page, /^\d+ m$/);
    const place = async () => {
      const box = await distance.boundingBox();
      return { x: Math.round(box!.x + box!.width / 2), y: Math.round(box!.y + box!.height / 2) };
    };
    await expect(distance).toBeVisible();
    await comesToRest(page);
    const before = await place();
    await page.mouse.move(before.x, before.y);
    await page.mouse.down();
    await page.mouse.move(before.x + 60, before.y + 80, { steps: 5 });
    await page.waitForTimeout(300);
    await page.mouse.up();
    await comesToRest(page);
    const dragged = await place();
    expect(dragged).not.toEqual(before);
    await page.touchscreen.tap(dragged.x, dragged.y);
    await expect.poll(place).toEqual(before);
  });

  test('the map works without its tiles, and loads them once it is online', async ({
    page,
    game,
  }) => {
    const tiles = /\/tiles/;
    await page.route(tiles, (route) => route.abort());
    await openOverPoint(page, game.url);
    await opensByTap(page);
    const loaded = page.waitForResponse(/\/tiles\/\d/);
    await page.unroute(tiles);
    expect((await loaded).status()).toBe(200);
  });

  test('the map keeps its signs after a change of language', async ({ page, game }) => {
    const faults: string[] = [];
    page.on('console', (line) => line.type() === 'error' && faults.push(line.text()));
    await openOverPoint(page, game.url);
    for (const tab of ['Profile', 'Map', 'Profile']) {
      await page.getByRole('tab', { name: tab }).click();
    }
    const newGround = page.waitForResponse(/tiles\.json\?lang=ru/);
    await switchToRussian(page);
    await newGround;
    await page.getByRole('tab', { name: 'Карта' }).click();
    await expect(page.getByRole('button', { name: 'СКАНИРОВАТЬ' })).toBeVisible();
    expect(faults).toEqual([]);
  });
});

test('a covered or idle map requests no frames', async ({ page, game }) => {
  await page.goto(game.url);
  await expect(credit(page)).toBeVisible();
  await moves(page);

  await page.getByRole('tab', { name: 'Album' }).click();
  await comesToRest(page);
  await page.getByRole('tab', { name: 'Map' }).click();
  await moves(page);
  await page.evaluate(() => window.phone?.activity('background'));
  await comesToRest(page);
  await page.evaluate(() => {
    window.phone?.activity('active');
    window.phone?.settings({ reduceMotion: true });
  });
  await comesToRest(page);
});

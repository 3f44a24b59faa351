import type { Page } from '@playwright/test';
import type { MapPointsAnswer } from '../src/api/records/mapPoints.ts';
import { expect, test } from './game.ts';

const credit = (page: Page) => page.getByRole('button', { name: 'Where the data comes from' });

/** Opens the map over a point that others do not crowd, which then lies in the middle of the view. */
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
  await page.waitForTimeout(1000);
}

test('a tap on a sign opens its point, and a drag does not', async ({ page, game }) => {
  await openOverPoint(page, game.url);
  const sheet = page.getByRole('button', { name: 'MOVE CLOSER' });
  const { width, height } = page.viewportSize() ?? { width: 0, height: 0 };
  await page.mouse.move(width / 2, height / 2);
  await page.mouse.down();
  await page.mouse.move(width / 2, height / 4, { steps: 5 });
  await page.mouse.move(width / 2, height / 2, { steps: 5 });
  await page.waitForTimeout(300);
  await page.mouse.up();
  await expect(sheet).toHaveCount(0);
  await page.touchscreen.tap(width / 2, height / 2);
  await expect(sheet).toBeVisible();
});

test('the map works without its ground', async ({ page, game }) => {
  await page.route(/\/tiles/, (route) => route.abort());
  await openOverPoint(page, game.url);
  await page.touchscreen.tap(206, 446);
  await expect(page.getByRole('button', { name: 'MOVE CLOSER' })).toBeVisible();
});

test('no frame is drawn for a map that is covered or at rest', async ({ page, game }) => {
  await page.addInitScript(() => {
    const { requestAnimationFrame } = window;
    const counted = window as typeof window & { framesAsked: number };
    counted.framesAsked = 0;
    window.requestAnimationFrame = (draw) => {
      counted.framesAsked += 1;
      return requestAnimationFrame(draw);
    };
  });
  const framesInASecond = async () => {
    // What was under way may end first.
    await page.waitForTimeout(1500);
    const read = () =>
      page.evaluate(() => (window as never as { framesAsked: number }).framesAsked);
    const before = await read();
    await page.waitForTimeout(1000);
    return (await read()) - before;
  };
  await page.goto(game.url);
  await expect(credit(page)).toBeVisible();
  expect(await framesInASecond()).toBeGreaterThan(5);

  await page.getByRole('tab', { name: 'Album' }).click();
  expect(await framesInASecond()).toBe(0);
  await page.getByRole('tab', { name: 'Map' }).click();
  expect(await framesInASecond()).toBeGreaterThan(5);
  await page.evaluate(() => window.phone?.activity('background'));
  expect(await framesInASecond()).toBe(0);
  await page.evaluate(() => {
    window.phone?.activity('active');
    window.phone?.settings({ reduceMotion: true });
  });
  expect(await framesInASecond()).toBe(0);
});

/**
 * `npm run picture`: plays the game and makes the README's screenshots. The player walks through
 * Denver, on Jurassic rock, half an hour from where the first stegosaurus was found.
 */
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { type Pointer, pointers } from '../e2e/pointer.ts';
import { skipIntroduction } from '../e2e/skipIntroduction.ts';
import { button, closeScanReport } from '../e2e/steps.ts';
import { startServer } from '../server/main.ts';
import type { MapPointsAnswer } from '../src/contract/mapPoints.ts';
import type { PhoneStart } from '../src/platform/phone/phoneTypes.ts';
import { browserArgs, browserPath } from './browser.ts';
import { gameBuild } from './webBuild.ts';

const screen = { width: 360, height: 764 };
const insets = { top: 26, right: 0, bottom: 0, left: 0 };
const place = { lat: 39.7594, lng: -104.999, accuracyM: 5 };
const start: PhoneStart = {
  location: { fix: place, permission: 'granted' },
  settings: { insets },
};
/** Creatures that the player has already found. Those of the unfinished album are last. */
const found = `
  mammuthus equus smilodon triceratops edmontosaurus calymene dactylioceras gryphaea ichthyosaurus
  camarasaurus araucaria ginkgo allosaurus camptosaurus diplodocus`;

const dataDir = await mkdtemp(join(tmpdir(), 'picture-'));
const server = await startServer({ port: 0, dataDir, webDir: await gameBuild(), dev: true });
const browser = await chromium.launch({ executablePath: await browserPath(), args: browserArgs });

async function control(path: string, body: unknown): Promise<void> {
  const answer = await fetch(`${server.url}/dev/${path}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });
  if (!answer.ok) throw new Error(`${path}: ${answer.status} ${await answer.text()}`);
}

const pad = (page: Page) => page.getByLabel(/^The strip under your finger/);
const gauge = (page: Page) => page.getByRole('progressbar');

/**
 * Makes short swipes until the find is revealed. Returns a screenshot from when most of it was
 * visible.
 */
async function sweep(page: Page, finger: Pointer): Promise<Buffer | null> {
  await pad(page).waitFor();
  const box = await pad(page).boundingBox();
  if (!box) throw new Error('The pad of the sweep is missing');
  const [left, y] = [box.x + box.width * 0.3, box.y + box.height - 40];
  const steps = 6;
  let picture: Buffer | null = null;
  await finger.down(left, y);
  for (let stroke = 0; await pad(page).isVisible(); stroke += 1) {
    for (let step = 0; step <= steps; step += 1) {
      const share = (stroke % 2 === 0 ? step : steps - step) / steps;
      await finger.move(left + box.width * 0.4 * share, y);
      await page.waitForTimeout(70);
      if (step !== steps / 2 || picture) continue;
      const shown = gauge(page).getAttribute('aria-valuenow', { timeout: 500 });
      const percent = Number(await shown.catch(() => null));
      if (percent > 70 && percent < 97) picture = await page.screenshot();
    }
  }
  await finger.up();
  return picture;
}

async function play(): Promise<Buffer[]> {
  const context = await browser.newContext({
    viewport: screen,
    deviceScaleFactor: 2,
    hasTouch: true,
    locale: 'en-GB',
  });
  await skipIntroduction(context);
  await context.addInitScript((start) => {
    window.phoneStart = start;
  }, start);
  const page = await context.newPage();
  const finger = await pointers.finger!(page);
  const settled = () => page.waitForTimeout(4000);

  await page.goto(server.url);
  await button(page, 'SCAN').click();
  await sweep(page, finger);
  await closeScanReport(page);
  await control('player', {
    kitDone: true,
    totalXp: 2600,
    fieldDays: 9,
    chargeLit: 2,
    spares: found.trim().split(/\s+/),
  });

  const answered = page.waitForResponse((answer) => answer.url().includes('/v1/map-points'));
  await page.goto(server.url);
  const { nearestUnread }: MapPointsAnswer = await (await answered).json();
  if (!nearestUnread) throw new Error('No point nearby');
  await button(page, 'GO TO THE POINT').waitFor();
  await settled();
  // Zooms out a little, to show more of the map.
  await page.mouse.move(screen.width / 2, screen.height / 2);
  for (let turn = 0; turn < 4; turn += 1) {
    await page.mouse.wheel(0, 300);
    await page.waitForTimeout(250);
  }
  await settled();
  const map = await page.screenshot();

  const { lat, lng } = nearestUnread.point;
  await page.evaluate((fix) => window.phone?.location.set(fix), { lat, lng, accuracyM: 5 });
  await control('next-find', {
    taxonId: 'stegosaurus',
    kind: 'CONFIRMED',
    finish: 'RARE',
    whole: true,
  });
  await button(page, 'SCAN').click();
  const sweeping = await sweep(page, finger);
  if (!sweeping) throw new Error('The sweep ended before a screenshot was taken. Try again');
  await page.getByText('Stegosaurus').first().waitFor();
  await settled();
  const find = await page.screenshot();

  await page.goto(`${server.url}/collection`);
  await settled();
  return [map, sweeping, find, await page.screenshot()];
}

/** The screenshots side by side, each in a phone frame. */
async function compose(screens: Buffer[]): Promise<Buffer> {
  const phones = screens
    .map((png) => `<img src="data:image/png;base64,${png.toString('base64')}">`)
    .join('');
  const page = await browser.newPage({ deviceScaleFactor: 1.5 });
  await page.setContent(`<style>
    body { display: inline-flex; gap: 24px; margin: 0; padding: 4px }
    img { width: ${screen.width}px; border: 7px solid #3b342d; border-radius: 40px }
  </style>${phones}`);
  const png = await page.locator('body').screenshot({ omitBackground: true });
  const webp = await page.evaluate(
    async (source) => {
      const picture = new Image();
      picture.src = source;
      await picture.decode();
      const canvas = document.createElement('canvas');
      Object.assign(canvas, { width: picture.width, height: picture.height });
      canvas.getContext('2d')?.drawImage(picture, 0, 0);
      return canvas.toDataURL('image/webp', 0.86);
    },
    `data:image/png;base64,${png.toString('base64')}`,
  );
  return Buffer.from(webp.split(',')[1] ?? '', 'base64');
}

try {
  const picture = await compose(await play());
  await writeFile(new URL('../docs/game.webp', import.meta.url), picture);
  console.log(`docs/game.webp: ${Math.round(picture.length / 1024)} KB`);
} finally {
  await browser.close();
  await server.close();
  await rm(dataDir, { recursive: true, force: true });
}

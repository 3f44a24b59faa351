import type { Page } from '@playwright/test';
import { expect, type Game, test } from './game.ts';
import { type Pointer, pointers } from './pointer.ts';
import { button } from './steps.ts';

test.use({ sweeps: true, viewport: { width: 360, height: 640 } });

const scan = (page: Page) => button(page, 'SCAN');
const pad = (page: Page) => page.getByLabel(/^The strip under your finger/);
const firstCard = (page: Page) => page.getByRole('heading', { name: 'First card!' });
const finish = (page: Page) => button(page, 'Let the instrument finish it');
/** While a text is being fitted, the page contains it twice. */
const howTo = (page: Page) => page.getByText('Slide your finger left and right').first();
const gauge = (page: Page) => page.getByRole('progressbar');

async function openSweep(page: Page, game: Game): Promise<void> {
  await page.goto(game.url);
  await scan(page).click();
  await expect(pad(page)).toBeVisible();
}

/** Opens the sweep, and waits without touching the pad. */
async function openAndWait(page: Page, game: Game): Promise<void> {
  await page.clock.install();
  await openSweep(page, game);
  await page.clock.fastForward(10_000);
  await expect(finish(page)).toBeVisible();
}

/** Moves once across the pad in about `ms`, and a little way back. */
async function stroke(page: Page, finger: Pointer, ms: number, toTheRight: boolean): Promise<void> {
  const box = await pad(page).boundingBox();
  if (!box) return;
  const y = box.y + box.height - 40;
  const steps = 12;
  for (let step = 0; step <= steps; step += 1) {
    const share = 0.05 + (0.9 * step) / steps;
    await finger.move(box.x + box.width * (toTheRight ? share : 1 - share), y);
    await page.waitForTimeout(ms / steps);
  }
}

const played = (page: Page) =>
  page.evaluate(() => window.phone?.sounds.map(({ name }) => name) ?? []);

for (const [name, pointerOf] of Object.entries(pointers)) {
  test(`steady strokes with a ${name} reveal the find, each with a higher tone`, async ({
    page,
    game,
  }) => {
    await openSweep(page, game);
    const finger = await pointerOf(page);
    const box = await pad(page).boundingBox();
    await finger.down((box?.x ?? 0) + 20, (box?.y ?? 0) + 150);
    for (let pass = 0; pass < 12 && !(await firstCard(page).isVisible()); pass += 1) {
      await stroke(page, finger, 900, pass % 2 === 0);
    }
    await expect(firstCard(page)).toBeVisible();
    expect(await game.calls('/v1/scan')).toHaveLength(1);
    const tones = (await played(page)).filter((sound) => sound.startsWith('sweep_tone'));
    expect(tones.length).toBeGreaterThan(1);
    expect([...tones].sort()).toEqual(tones);
  });
}

test('a player who does not touch the pad gets instructions, and can skip the sweep', async ({
  page,
  game,
}) => {
  await openSweep(page, game);
  // For a moment, the announcement for screen readers has the same text.
  await expect(page.getByText('Swipe left and right').first()).toBeVisible();
  await finish(page).click();
  await expect(firstCard(page)).toBeVisible();
  expect(await game.calls('/v1/scan')).toHaveLength(1);
});

test('a player who lifts the finger between swipes gets the instructions again, and help', async ({
  page,
  game,
}) => {
  await openSweep(page, game);
  const finger = await pointers.finger(page);
  const box = await pad(page).boundingBox();
  const [left, y] = [(box?.x ?? 0) + 20, (box?.y ?? 0) + 150];
  // On a slow machine, the swipes alone may finish the sweep.
  const wayOn = finish(page).or(firstCard(page));
  for (let swipe = 0; swipe < 60 && !(await wayOn.isVisible()); swipe += 1) {
    await finger.down(left, y);
    // A pause before the first swipe must not improve the result.
    if (swipe === 0) await page.waitForTimeout(500);
    for (let step = 1; step <= 6; step += 1) await finger.move(left + step * 40, y);
    await finger.up();
    if (swipe === 0) await expect(howTo(page)).toBeVisible();
    await page.waitForTimeout(150);
  }
  if (await finish(page).isVisible()) await finish(page).click();
  await expect(firstCard(page)).toBeVisible();
});

test('with a screen reader, the sweep can be skipped from the start, and its find is announced', async ({
  page,
  game,
}) => {
  await page.addInitScript(() => {
    window.phoneStart = { ...window.phoneStart, settings: { screenReader: true } };
  });
  await openSweep(page, game);
  await finish(page).click();
  await expect(firstCard(page)).toBeVisible();
  const said = await page.evaluate(() => window.phone?.spoken.map(({ text }) => text) ?? []);
  expect(said.some((text) => text.startsWith('Done. '))).toBe(true);
});

test('the back button closes a sweep that has not started, without a scan', async ({
  page,
  game,
}) => {
  await openSweep(page, game);
  await page.keyboard.press('Escape');
  await expect(scan(page)).toBeVisible();
  expect(await game.calls('/v1/scan')).toHaveLength(0);
});

test('during a sweep, the back button opens a confirmation, and closes it again', async ({
  page,
  game,
}) => {
  await openSweep(page, game);
  const finger = await pointers.finger(page);
  const box = await pad(page).boundingBox();
  await finger.down((box?.x ?? 0) + 20, (box?.y ?? 0) + 150);
  // The first complete pass sends the scan.
  for (let pass = 0; (await game.calls('/v1/scan')).length === 0; pass += 1) {
    await stroke(page, finger, 600, pass % 2 === 0);
  }
  await finger.up();
  const question = page.getByRole('dialog', { name: 'Close?' });
  for (const shown of [1, 0, 1]) {
    await page.keyboard.press('Escape');
    await expect(question).toHaveCount(shown);
  }
  await button(page, 'Close').last().click();
  await expect(firstCard(page)).toBeVisible();
});

test.describe('if the response', () => {
  for (const { what, trouble, told } of [
    { what: 'is late', trouble: { delayMs: 5000 }, told: null },
    { what: 'is an error', trouble: { status: 429, times: 9 }, told: /Too often/ },
    { what: 'is lost', trouble: { drop: 'before', times: 99 }, told: /^Connection lost/ },
  ]) {
    test(`${what}, the sweep waits or returns to the map`, async ({ page, game }) => {
      await openAndWait(page, game);
      await game.control('/dev/faults', { path: '/v1/scan', ...trouble });
      await finish(page).click();
      if (told) {
        await expect(page.getByText(told).first()).toBeVisible();
        await expect(pad(page)).toHaveCount(0);
      } else {
        await expect(gauge(page)).toHaveAccessibleName('awaiting reply');
        await expect(firstCard(page)).toBeVisible();
      }
    });
  }
});

test('a sweep still shows its report after the app was in the background', async ({
  page,
  game,
}) => {
  await openAndWait(page, game);
  await game.control('/dev/faults', { path: '/v1/scan', delayMs: 1500 });
  await finish(page).click();
  await page.evaluate(() => window.phone?.activity('background'));
  await page.evaluate(() => window.phone?.activity('active'));
  await expect(firstCard(page)).toBeVisible();
  expect(await game.calls('/v1/scan')).toHaveLength(1);
});

import type { Page } from '@playwright/test';
import { homeCall } from '../src/tokens/screens.ts';
import { expect, type Game, test } from './game.ts';
import { type Pointer, pointers } from './pointer.ts';
import { button, holdRequests, signInAs } from './steps.ts';

test.use({ viewport: { width: 360, height: 640 } });

const pouchKey = (page: Page) => page.getByRole('button', { name: /^Pouch: \d+ stones?/ });
const stone = (page: Page) => page.getByRole('img', { name: 'Crusted stone' });
const clean = (page: Page) => button(page, 'Clean it');
const inside = (page: Page) => page.getByRole('heading', { name: "What's inside" });

/** All requests to open a stone. */
const openings = (game: Game) => game.calls(/\/stones\/[^/]+\/open$/);

/** The crust is a grid of pieces. */
const { cols, rows, autoFinish, hapticEvery } = homeCall.rub;
const pieces = cols * rows;
/** The others stay until the response arrives. */
const piecesBeforeResponse = Math.ceil(pieces * autoFinish);

/** Number of crust pieces that have started to fall. */
const fallen = (page: Page) =>
  page.evaluate((count) => {
    const layers = [...document.querySelectorAll('[role="img"] > * [aria-hidden="true"]')];
    const crust = layers.find(({ children }) => children.length === count);
    return [...(crust?.children ?? [])].filter((piece) => {
      return Number((piece as HTMLElement).style.opacity) < 1;
    }).length;
  }, pieces);

async function openStone(page: Page, game: Game): Promise<void> {
  await page.goto(`${game.url}/pouch`);
  await clean(page).click();
  await expect(stone(page)).toBeVisible();
}

/** Moves from one side of the stone to the other in this many steps. */
async function stroke(page: Page, finger: Pointer, height: number, steps: number): Promise<void> {
  const box = await stone(page).boundingBox();
  if (!box) return;
  const y = box.y + box.height * height;
  for (let step = 0; step <= steps; step += 1) {
    await finger.move(box.x + (box.width * step) / steps, y);
    await page.waitForTimeout(8);
  }
}

for (const [name, pointerOf] of Object.entries(pointers)) {
  test(`a ${name} removes the crust along its path, however fast it moves`, async ({
    page,
    game,
  }) => {
    await openStone(page, game);
    const finger = await pointerOf(page);
    const { x = 0, y = 0, width = 0 } = (await stone(page).boundingBox()) ?? {};
    await finger.down(x + width / 2, y + 10);
    for (const [row, steps] of [40, 6, 1].entries()) {
      await stroke(page, finger, (row + 0.5) / rows, steps);
      await expect.poll(() => fallen(page), `in ${steps} steps`).toBe(cols * (row + 1));
    }
    await finger.up();
    const felt = await page.evaluate(() => window.phone?.haptics.length);
    expect(felt).toBe(Math.floor((3 * cols) / hapticEvery));
  });
}

test('on a slow network, the last pieces stay until the response arrives, and then fall', async ({
  page,
  game,
}) => {
  const sendRequests = await holdRequests(page, /\/stones\/[^/]+\/open$/);
  await openStone(page, game);
  await clean(page).click();
  await expect.poll(() => fallen(page)).toBe(piecesBeforeResponse);
  await page.waitForTimeout(500);
  expect(await fallen(page)).toBe(piecesBeforeResponse);
  sendRequests();
  await expect(inside(page)).toBeVisible();
  expect(await openings(game)).toHaveLength(1);
});

test('after an error, the crust returns, and a finger that is still down removes nothing', async ({
  page,
  game,
}) => {
  await openStone(page, game);
  await game.control('/dev/faults', {
    path: '/v1/me/pouch/*',
    method: 'POST',
    status: 503,
    times: 9,
    delayMs: 300,
  });
  const finger = await pointers.finger(page);
  const { x = 0, y = 0, width = 0 } = (await stone(page).boundingBox()) ?? {};
  await finger.down(x + width / 2, y + 10);
  await stroke(page, finger, 0.5, 5);
  await expect(
    page.getByText("Didn't work. The stone is still in the pouch").first(),
  ).toBeVisible();
  await expect.poll(() => fallen(page)).toBe(0);
  await stroke(page, finger, 0.5, 5);
  await page.waitForTimeout(300);
  expect(await fallen(page)).toBe(0);
  await finger.up();
  await game.control('/dev/faults', undefined, 'DELETE');
  await button(page, 'Try again').click();
  await expect(inside(page)).toBeVisible();
});

test('four strokes clean the first stone, and its mineral is on its shelf', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await pouchKey(page).click();
  await clean(page).click();
  await game.control('/dev/next-stone', { id: 'jet' });
  const finger = await pointers.finger(page);
  const { x = 0, y = 0, width = 0 } = (await stone(page).boundingBox()) ?? {};
  await finger.down(x + width / 2, y + 10);
  for (const row of [1, 3, 5, 7]) await stroke(page, finger, row / 12, 8);
  await finger.up();
  // For a moment, the announcement for screen readers has the same text.
  await expect(page.getByText('Inside: Jet').first()).toBeVisible();
  await button(page, 'To collection').click();
  await button(page, 'Jet').click();
  await expect(page.getByText('It is wood that sank into a sea of mud.')).toBeVisible();
  await page.keyboard.press('Escape');
  await button(page, 'Back').click();
  await expect(button(page, 'To the map')).toBeVisible();
});

test('with a screen reader, a short touch opens a stone', async ({ page, game }) => {
  await page.addInitScript(() => {
    window.phoneStart = { ...window.phoneStart, settings: { screenReader: true } };
  });
  await openStone(page, game);
  await stone(page).click();
  await expect(inside(page)).toBeVisible();
});

test('a guest whose trial has ended signs in, and then the stone opens', async ({ page, game }) => {
  await openStone(page, game);
  await game.control('/dev/player', { guestDemoEnded: true });
  await clean(page).click();
  await signInAs(page, 'Mary Anning');
  await expect(inside(page)).toBeVisible();
});

test('a missing stone, opened by a link, closes with an explanation', async ({ page, game }) => {
  await page.goto(`${game.url}/stone/nowhere`);
  await clean(page).click();
  await expect(stone(page)).toHaveCount(0);
  await expect(page.getByText('This stone is already cleared')).toBeVisible();
});

test('the next stone appears while the pouch is open', async ({ page, context, game }) => {
  await context.clock.install();
  await page.goto(`${game.url}/pouch`);
  await expect(page.getByText('1/6')).toBeVisible();
  await expect(page.getByText(/^Next stone: 2\d/)).toBeVisible();
  await game.control('/dev/clock', { hours: 24 });
  await page.clock.fastForward('24:00:05');
  await expect(page.getByText('2/6')).toBeVisible();
});

import type { Page } from '@playwright/test';
import { expect, test } from './game.ts';
import { pointers } from './pointer.ts';
import { button } from './steps.ts';

test.use({ build: 'showcase', viewport: { width: 360, height: 640 } });

const realFind = 'Новая настоящая находка';
const reconstruction = 'Новая по слою · ступень 5';

/** Opens the report of a find with a paused clock: only `page.clock` advances it. */
async function openReport(page: Page, url: string, title: string): Promise<void> {
  await page.clock.install({ time: 0 });
  await page.goto(`${url}/dev-find`);
  await expect(button(page, title)).toBeVisible();
  await page.clock.pauseAt(60_000);
  await button(page, title).click();
}

/** Opacity of a text on the poster, 0 to 1. */
const shown = (page: Page, text: string) =>
  page.getByText(text, { exact: true }).evaluate((node) => {
    let opacity = 1;
    for (let at: Element | null = node; at && at.role !== 'img'; at = at.parentElement) {
      opacity *= Number(getComputedStyle(at).opacity);
    }
    return opacity;
  });

/** Milliseconds of tolerance: a step may start or end a frame or two late. */
const frames = 40;

for (const { title, steps } of [
  {
    title: realFind,
    steps: [
      { text: 'FIND', from: 0, to: 260 },
      { text: 'Perisphinctes', from: 120, to: 300 },
      { text: 'Glint', from: 540, to: 680 },
    ],
  },
  {
    title: reconstruction,
    steps: [
      { text: 'COULD HAVE LIVED', from: 0, to: 260 },
      { text: 'Ichthyosaurus', from: 1300, to: 1480 },
      { text: 'Dazzling', from: 1540, to: 1680 },
    ],
  },
]) {
  test(`a poster is revealed step by step: ${title}`, async ({ page, game }) => {
    await openReport(page, game.url, title);
    let now = 0;
    const waitUntil = async (time: number) => {
      await page.clock.runFor(time - now);
      now = time;
    };
    const moments = steps.flatMap(({ text, from, to }) => [
      { text, at: from, least: 0, most: 0 },
      { text, at: (from + to) / 2 + frames, least: 0.05, most: 0.99 },
      { text, at: to + frames, least: 1, most: 1 },
    ]);
    for (const { text, at, least, most } of moments.sort((one, other) => one.at - other.at)) {
      if (at > now) await waitUntil(at);
      const opacity = await shown(page, text);
      expect(opacity, `${text} at ${at} ms`).toBeGreaterThanOrEqual(least);
      expect(opacity, `${text} at ${at} ms`).toBeLessThanOrEqual(most);
    }
  });
}

test('a tap skips the reveal, and does not open the card', async ({ page, game }) => {
  await openReport(page, game.url, reconstruction);
  await page.clock.runFor(400);
  expect(await shown(page, 'Dazzling')).toBe(0);
  await page.getByText('COULD HAVE LIVED', { exact: true }).click();
  await page.clock.runFor(frames);
  expect(await shown(page, 'Dazzling')).toBe(1);
  expect(page.url()).toContain('/dev-find');
});

/** How many pixels of the find's details are covered by the button below them. */
const hiddenPx = async (page: Page) => {
  const won = await page.getByText('found 1.8 km from here').boundingBox();
  const key = await page.getByRole('button', { name: 'Next: find points' }).boundingBox();
  return won && key ? won.y + won.height - key.y : Number.NaN;
};

test('a small screen scrolls to the details of the find, unless the player scrolls it', async ({
  page,
  game,
}) => {
  await page.addInitScript(() => {
    window.phoneStart = { settings: { insets: { top: 24, right: 0, bottom: 48, left: 0 } } };
  });
  await openReport(page, game.url, realFind);
  await page.clock.runFor(400);
  const before = await hiddenPx(page);
  expect(before).toBeGreaterThan(50);
  await page.clock.runFor(2500);
  expect(await hiddenPx(page)).toBeLessThan(0);
  // The top edge never cuts off the headline: it has faded out by now.
  expect(await shown(page, 'New real find!')).toBe(0);
  // After the player had time to read, the whole poster is visible below the status bar.
  const posterKind = page.getByText('FIND', { exact: true });
  expect((await posterKind.boundingBox())?.y).toBeLessThan(24);
  await page.clock.runFor(2500);
  expect((await posterKind.boundingBox())?.y).toBeGreaterThan(24);

  await page.getByRole('button', { name: 'To the map' }).click();
  await button(page, realFind).click();
  await page.clock.runFor(400);
  const finger = await pointers.finger(page);
  await finger.down(180, 300);
  for (const y of [280, 260, 280, 300]) await finger.move(180, y);
  await finger.up();
  await page.clock.runFor(2500);
  expect(await hiddenPx(page)).toBeGreaterThan(before - 25);
});

test('a headline that wraps to two lines stays whole after scrolling', async ({ page, game }) => {
  await page.addInitScript(() => {
    window.phoneStart = { settings: { language: 'ru' } };
  });
  await page.clock.install({ time: 0 });
  await page.goto(`${game.url}/trade-box/dev-trade`);
  await expect(button(page, 'Открыть коробку')).toBeVisible();
  await page.clock.pauseAt(60_000);
  await button(page, 'Открыть коробку').click();
  await page.clock.runFor(400);
  const headline = page.getByText(/^Партнёр по обмену/);
  const top = async () => (await headline.boundingBox())?.y ?? Number.NaN;
  const before = await top();
  for (let second = 0; second < 12; second += 1) await page.clock.runFor(1000);
  expect(await top()).toBeLessThan(before);
  expect(await shown(page, await headline.innerText())).toBe(1);
  // Capitals begin a third of the font size below the top of their line.
  const size = await headline.evaluate((node) =>
    Number.parseFloat(getComputedStyle(node).fontSize),
  );
  expect((await top()) + size / 3).toBeGreaterThan(0);
});

test('a headline does not move onto the text below it while the screen scrolls', async ({
  page,
  game,
}) => {
  // Paused before the screen opens, since both texts move with the page's time.
  await page.clock.install({ time: 0 });
  await page.clock.pauseAt(60_000);
  await page.goto(`${game.url}/newbie-week?newbieCase=weekFull`);
  while ((await page.getByText('Field week').count()) === 0) await page.clock.runFor(20);
  // The headline rises while it fades in.
  await page.clock.runFor(400);
  const top = async (text: string) => (await page.getByText(text).boundingBox())?.y ?? Number.NaN;
  const distance = async () => (await top('Your first 7 days')) - (await top('Field week'));
  const first = await distance();
  let least = first;
  for (let time = 0; time < 3000; time += 20) {
    await page.clock.runFor(20);
    least = Math.min(least, await distance());
  }
  expect(least).toBeCloseTo(first, 0);
});

test.describe('with reduced motion', () => {
  test.use({ contextOptions: { reducedMotion: 'reduce' } });
  test('the poster is complete from the first frame', async ({ page, game }) => {
    await openReport(page, game.url, reconstruction);
    await page.clock.runFor(frames);
    for (const text of ['COULD HAVE LIVED', 'Ichthyosaurus', 'Dazzling']) {
      expect(await shown(page, text)).toBe(1);
    }
  });

  test('a fifth scan leaves the full scan charge visible before it fades', async ({
    page,
    game,
  }) => {
    await openReport(page, game.url, 'Огоньки · пятый без сцены (вспышка на экране)');
    const gauge = page.getByRole('img', { name: /of 5 lit/ });
    /** The sum of all opacities. */
    const light = () =>
      gauge.evaluate((node) =>
        [...node.querySelectorAll('*')]
          .map((part) => Number(getComputedStyle(part).opacity))
          .reduce((sum, opacity) => sum + opacity),
      );
    await page.clock.runFor(600);
    const full = await light();
    while ((await gauge.getAttribute('aria-label')) !== '0 of 5 lit') await page.clock.runFor(10);
    await page.clock.runFor(200);
    expect(await light()).toBe(full);
    await page.clock.runFor(200);
    // Four segments and the star.
    expect(await light()).toBe(full - 5);
  });
});

import type { Page } from '@playwright/test';
import type { MapPointsAnswer } from '../src/contract/mapPoints.ts';
import { expect, test } from './game.ts';
import { button } from './steps.ts';

/** Presses Tab until an element with this name has the focus. Returns its full name. */
async function goTo(page: Page, name: RegExp): Promise<string> {
  const nameOf = () => {
    const { activeElement } = document;
    return activeElement?.getAttribute('aria-label') ?? activeElement?.textContent ?? '';
  };
  const passed: string[] = [];
  for (let steps = 0; steps < 40; steps += 1) {
    const at = await page.evaluate(nameOf);
    if (name.test(at)) return at;
    passed.push(at);
    await page.keyboard.press('Tab');
  }
  throw new Error(`No element with the name ${name}: ${passed.join(' | ')}`);
}

const focused = (page: Page) => page.locator(':focus');

test.use({
  sweeps: true,
  viewport: { width: 360, height: 640 },
  contextOptions: { reducedMotion: 'reduce' },
});

test('a player with a screen reader finds a point, scans it, hears the result, and continues', async ({
  page,
  game,
}) => {
  await page.addInitScript(() => {
    window.phoneStart = { ...window.phoneStart, settings: { screenReader: true } };
  });
  const answered = page.waitForResponse((answer) => answer.url().includes('/v1/map-points'));
  await page.goto(game.url);
  const { items }: MapPointsAnswer = await (await answered).json();
  await expect(page.getByRole('heading', { name: 'Nearest points' })).toBeVisible();

  const called = await goTo(page, /, \d+ m, (north|south|east|west)/);
  await page.keyboard.press('Enter');
  await expect(focused(page)).toHaveRole('heading');
  const title = await focused(page).getAttribute('aria-label');
  expect(called).toContain(title);
  await goTo(page, /^MOVE CLOSER$/);

  const { lat, lng } = items[0]!;
  await page.evaluate((fix) => window.phone?.location.set(fix), { lat, lng });
  await expect(button(page, 'SCAN')).toBeVisible();
  await goTo(page, /^SCAN$/);
  await page.keyboard.press('Enter');
  await expect(focused(page)).toHaveRole('heading');
  await goTo(page, /^Let the instrument finish it$/);
  await page.keyboard.press('Enter');

  await expect(page.getByRole('heading', { name: 'First card!' })).toBeFocused();
  await goTo(page, /(lived here|Real find)\. /);
  await goTo(page, /^To the map$/);
  await expect(async () => {
    await page.keyboard.press('Enter');
    await expect(page.getByRole('heading', { name: 'First card!' })).toHaveCount(0, {
      timeout: 500,
    });
  }).toPass();
  await goTo(page, /, \d+ m, (north|south|east|west)/);
});

test('the main button opens a scan, its report and the next point, each with the focus on the title, and gets the focus back', async ({
  page,
  game,
}) => {
  await page.addInitScript(() => {
    window.phoneStart = { ...window.phoneStart, settings: { screenReader: true } };
  });
  await page.goto(game.url);
  await button(page, 'SCAN').press('Enter');
  await button(page, 'Let the instrument finish it').press('Enter');
  // Moves on at once: the scene under the report closes a moment after the title has the focus.
  await page.waitForFunction(() => {
    if (document.activeElement?.ariaLabel !== 'First card!') return false;
    document.querySelector<HTMLElement>('[aria-label="To the map"]')?.focus();
    return true;
  });
  await page.waitForTimeout(1000);
  await expect(button(page, 'To the map')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(focused(page)).toHaveAccessibleName('GO TO THE POINT');
  await page.keyboard.press('Enter');
  await expect(focused(page)).toHaveRole('heading');
  await button(page, 'Close').press('Enter');
  await expect(focused(page)).toHaveAccessibleName('GO TO THE POINT');
});

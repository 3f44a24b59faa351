import type { Page } from '@playwright/test';
import { en as badge } from '../src/i18n/texts/badge.ts';
import { expect, test } from './game.ts';
import { button, closeScanReport, scan, switchToRussian } from './steps.ts';

/** Records the texts of the plates for new grades, in order. */
const watchPlates = (page: Page) =>
  page.evaluate(() => {
    const seen: string[] = [];
    Object.assign(window, { plates: seen });
    const look = () => {
      const all = [...document.querySelectorAll('[aria-label^="New grade"]')];
      const text = all.map((plate) => plate.getAttribute('aria-label')).join(' and ');
      if (text && text !== seen.at(-1)) seen.push(text);
      requestAnimationFrame(look);
    };
    look();
  });
const plates = (page: Page) =>
  page.evaluate(() => (window as unknown as { plates: string[] }).plates);

test('the new grades of a scan appear one after another, and stay in the journal', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  // On the player's first day, only one new grade per scan is celebrated.
  await game.control('/dev/player', { fieldDays: 2 });
  const { badgeUp = [] } = await scan(page);
  const risen = badgeUp.filter(({ quiet }) => !quiet);
  expect(risen.length).toBeGreaterThan(1);

  await watchPlates(page);
  await closeScanReport(page);
  await expect.poll(() => plates(page)).toHaveLength(2);
  const titles = risen.slice(0, 2).map(({ key }) => badge[key as keyof typeof badge].title);
  expect(await plates(page)).toEqual(
    titles.map((title) => expect.stringMatching(`^New grade: ${title}, Grade [IVX]+$`)),
  );

  await page.getByRole('tab', { name: 'Profile' }).click();
  const journal = page.getByRole('button', { name: /^(Log|Дневник)/ });
  await journal.click();
  await expect(page.getByText(/^Badge “.+” — grade/)).toHaveCount(badgeUp.length);
  await page.keyboard.press('Escape');
  await switchToRussian(page);
  for (const restart of [false, true]) {
    if (restart) await page.reload();
    await journal.click();
    await expect(page.getByText('Значок «Первый скан»: степень I.')).toBeVisible();
    await expect(page.getByText(/^Значок «.+»: степень/)).toHaveCount(badgeUp.length);
    await page.keyboard.press('Escape');
  }
});

test.describe('the experience bar', () => {
  test.use({ build: 'showcase' });

  const longestRunMs = 2000;
  const stepMs = 50;

  test('does not move on the first response, and fills up completely before it shows a new level', async ({
    page,
    game,
  }) => {
    await page.clock.install({ time: 0 });
    await page.goto(`${game.url}/scanner/level`);
    const next = page.getByRole('button', { name: 'next' });
    await expect(next).toBeVisible();
    await page.clock.pauseAt(60_000);
    /** How full the bar is, in tenths. */
    const fill = () =>
      page.getByTestId('experience').evaluate((box) => {
        const track = [...box.querySelectorAll('div')].find(
          (part) => getComputedStyle(part).overflow === 'hidden' && part.clientHeight === 8,
        );
        const { left = 0, width = 0 } = track?.getBoundingClientRect() ?? {};
        const right = track?.firstElementChild?.getBoundingClientRect().right ?? left;
        return Math.round(((right - left) / width) * 10);
      });
    const fillAfterNext = async () => {
      const seen = [await fill()];
      await next.click();
      for (let ms = 0; ms < longestRunMs; ms += stepMs) {
        await page.clock.runFor(stepMs);
        const now = await fill();
        if (now !== seen.at(-1)) seen.push(now);
      }
      return seen;
    };
    const firstAnswer = await fillAfterNext();
    expect(firstAnswer.filter((tenths) => tenths !== 0)).toEqual([6]);
    const rise = await fillAfterNext();
    expect(rise).toContain(8);
    expect(rise.at(-1)).toBe(9);
    const levelUp = await fillAfterNext();
    const top = levelUp.indexOf(10);
    expect(top).toBeGreaterThanOrEqual(0);
    expect(levelUp[top + 1]).toBeLessThan(4);
    expect(levelUp.at(-1)).toBe(3);
  });
});

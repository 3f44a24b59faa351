import type { Page } from '@playwright/test';
import type { BadgeUp } from '../src/api/records/badges.ts';
import { badge } from '../src/i18n/en/badge.ts';
import { expect, test } from './game.ts';
import { leaveReport } from './leaveReport.ts';

/** Notes what the plates of new grades say, in their order. */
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

test('the grades of one scan rise one after another, and stay readable in the journal', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  const scanned = page.waitForResponse((answer) => answer.url().endsWith('/v1/scan'));
  await page.getByRole('button', { name: 'SCAN' }).click();
  const { badgeUp } = (await (await scanned).json()) as { badgeUp: BadgeUp[] };
  const risen = badgeUp.filter(({ quiet }) => !quiet);
  expect(risen.length).toBeGreaterThan(1);

  await watchPlates(page);
  await leaveReport(page);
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
  await page.getByRole('radio', { name: 'Русский' }).click();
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

  test('stands still on the first answer, and runs through its end when a level is gained', async ({
    page,
    game,
  }) => {
    await page.goto(`${game.url}/badges`);
    const next = page.getByRole('button', { name: 'next' });
    await expect(next).toBeVisible();
    /** How full the bar is drawn, in tenths, until it has changed and rests. */
    const fillAfterNext = async () => {
      const fills = page.getByTestId('experience').evaluate(async (box) => {
        const track = [...box.querySelectorAll('div')].find(
          (part) => getComputedStyle(part).overflow === 'hidden' && part.clientHeight === 8,
        );
        const seen: number[] = [];
        let changedAt = Number.POSITIVE_INFINITY;
        while (track && performance.now() - changedAt < 900) {
          const { left, width } = track.getBoundingClientRect();
          const right = track.firstElementChild?.getBoundingClientRect().right ?? left;
          const tenths = Math.round(((right - left) / width) * 10);
          if (seen.length > 0 && seen.at(-1) !== tenths) changedAt = performance.now();
          if (seen.at(-1) !== tenths) seen.push(tenths);
          await new Promise(requestAnimationFrame);
        }
        return seen;
      });
      // The first reading must come before the click.
      await page.waitForTimeout(200);
      await next.click();
      return fills;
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

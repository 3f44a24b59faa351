import { readdirSync } from 'node:fs';
import type { Page } from '@playwright/test';
import type { MapPointsAnswer } from '../src/contract/mapPoints.ts';
import { audit } from './audit.ts';
import { expect, test } from './game.ts';

// Every page of the showcase is looked at as players with large letters, and those who only hear it, meet
// it. A new screen joins by having a page.

const pages = readdirSync(new URL('../src/dev/showcase', import.meta.url))
  .filter((file) => /^[a-z]\w*\.tsx$/i.test(file))
  .map((file) => file.replace('.tsx', ''));
const fontScales = [1, 1.3, 2];

test.use({ build: 'showcase', viewport: { width: 360, height: 640 } });

/** Texts that measure themselves, and sheets that come in, have settled. */
const settled = (page: Page) =>
  page.evaluate(async () => {
    const look = () => document.body.innerHTML.length;
    const latest = Date.now() + 20_000;
    for (let calm = 0, before = -1; calm < 3; ) {
      if (Date.now() > latest) throw new Error('The page never comes to rest');
      await new Promise((resolve) => setTimeout(resolve, 60));
      calm = look() === before ? calm + 1 : 0;
      before = look();
    }
  });

/** The keyboard goes round within what is open, and never gets out. */
async function leavesSheet(page: Page): Promise<boolean> {
  const isOut = () => {
    const [sheet] = [...document.querySelectorAll('[role="dialog"]')]
      .filter((dialog) => !dialog.closest('[aria-hidden="true"]'))
      .reverse();
    return sheet !== undefined && !sheet.contains(document.activeElement);
  };
  for (const key of ['Shift+Tab', 'Tab', 'Tab', 'Tab', 'Tab', 'Tab']) {
    await page.keyboard.press(key);
    if (await page.evaluate(isOut)) return true;
  }
  return false;
}

for (const locale of ['en-GB', 'ru-RU']) {
  test.describe(locale, () => {
    test.use({ locale, contextOptions: { reducedMotion: 'reduce' } });
    for (const name of pages) {
      test(`${name} is right for everybody`, async ({ page, game }) => {
        test.slow();
        await page.goto(`${game.url}/${name === 'index' ? '' : name}`);
        await settled(page);
        const samples = await page.evaluate(() => globalThis.showcase?.names ?? ['']);
        const faults: Record<string, string[]> = {};
        for (const sample of samples) {
          for (const fontScale of fontScales) {
            await page.evaluate(
              ([scale, shown]) => {
                window.phone?.settings({ fontScale: scale });
                globalThis.showcase?.show(shown);
              },
              [fontScale, sample] as const,
            );
            await settled(page);
            const found = await page.evaluate(audit);
            if (found.length > 0) faults[`${sample} at ${fontScale}`] = found;
          }
          if (await leavesSheet(page)) faults[sample] = ['the keyboard leaves the sheet'];
        }
        expect(faults).toEqual({});
      });
    }
  });
}

/** The keyboard goes on to the next thing until it stands on what is called so. */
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
  throw new Error(`Nothing is called ${name}: ${passed.join(' | ')}`);
}

const focused = (page: Page) => page.locator(':focus');

test.describe('a player who sees nothing', () => {
  test.use({ build: 'play', sweeps: true, contextOptions: { reducedMotion: 'reduce' } });
  test('finds a point, scans it, hears what was found, and goes on', async ({ page, game }) => {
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

    const nearest = await page.evaluate(() => window.phone?.location.current());
    const distance = (point: (typeof items)[number]) =>
      Math.hypot(point.lat - (nearest?.lat ?? 0), (point.lng - (nearest?.lng ?? 0)) * 0.63);
    const [point] = [...items].sort((one, other) => distance(one) - distance(other));
    await page.evaluate((fix) => window.phone?.location.set(fix), {
      lat: point?.lat ?? 0,
      lng: point?.lng ?? 0,
    });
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
});

import { readdirSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { audit } from './audit.ts';
import { expect, test } from './game.ts';

// Every page of the showcase is looked at as players with large letters, and those who only hear it, meet
// it. A new screen joins by having a page.

const pages = readdirSync(new URL('../src/dev/showcase', import.meta.url))
  .map((file) => file.replace('.tsx', ''))
  .filter((name) => !name.startsWith('_'));
const fontScales = [1, 1.3, 2];

test.use({ build: 'showcase', viewport: { width: 360, height: 640 } });

/** Texts that measure themselves, and sheets that come in, have settled. */
const settled = (page: Page) =>
  page.evaluate(async () => {
    const look = () => document.body.innerHTML.length;
    for (let calm = 0, before = -1; calm < 3; ) {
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

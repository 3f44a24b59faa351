import type { Locator, Page } from '@playwright/test';
import { browserPath } from '../scripts/browser.ts';
import { genera } from '../server/world/genera.ts';
import { expect, test } from './game.ts';

test.use({
  build: 'showcase',
  viewport: { width: 1600, height: 900 },
  deviceScaleFactor: 2,
  // Without WebGL's rounding errors, equal screenshots are identical to the last bit.
  launchOptions: { executablePath: await browserPath(), args: ['--font-render-hinting=none'] },
});

/** With this host name, a large window shows the page without the simulated phone. */
const addressOf = (url: string, name: string) =>
  `${url.replace('localhost', 'sheet.localhost')}/posters/${name}`;

async function openAll(page: Page, url: string): Promise<void> {
  await page.goto(addressOf(url, 'all'));
  await expect(page.getByTestId('eras')).toBeVisible();
  await expectPictures(page, page.getByTestId('eras').locator('> [role=img]'));
}

/** Number of images that have not loaded, or are still fading in over their placeholder. */
const waitingPictures = (page: Page) =>
  page.locator('[role=img] img').evaluateAll((pictures) => {
    const isShown = (picture: HTMLImageElement) => {
      const layer = picture.parentElement?.parentElement;
      return picture.naturalWidth > 0 && layer && getComputedStyle(layer).opacity === '1';
    };
    return (pictures as HTMLImageElement[]).filter((picture) => !isShown(picture)).length;
  });

/** Waits until all these posters show their image. An image that fails to load is removed. */
async function expectPictures(page: Page, posters: Locator): Promise<void> {
  const blank = posters.filter({ hasNot: page.locator('img') });
  await expect(blank).toHaveCount(0);
  await expect.poll(() => waitingPictures(page)).toBe(0);
  await expect(blank).toHaveCount(0);
}

/**
 * Texts that overflow their poster or are cut off. Call this repeatedly: a long name is rendered at
 * its full size first, and then shrinks.
 */
const spilledTexts = (page: Page) =>
  page.locator('[role=img]').evaluateAll((posters) =>
    posters.flatMap((poster) => {
      const card = poster.getBoundingClientRect();
      const words = document.createTreeWalker(poster, NodeFilter.SHOW_TEXT);
      const spilled: string[] = [];
      while (words.nextNode()) {
        const line = document.createRange();
        line.selectNodeContents(words.currentNode);
        const { left, right, bottom, width } = line.getBoundingClientRect();
        const room = words.currentNode.parentElement?.getBoundingClientRect().width ?? 0;
        if (left < card.left || right > card.right || bottom > card.bottom || width > room + 0.1) {
          spilled.push(`${words.currentNode.textContent} (${card.width})`);
        }
      }
      return spilled;
    }),
  );

/** Fraction of pixels that clearly differ between two screenshots of the same size. */
const difference = (page: Page, ...pictures: [Buffer, Buffer]) =>
  page.evaluate(
    async ([one = '', other = '']) => {
      const pixelsOf = async (picture: string) => {
        const answer = await fetch(`data:image/png;base64,${picture}`);
        const bitmap = await createImageBitmap(await answer.blob());
        const canvas = new OffscreenCanvas(bitmap.width, bitmap.height).getContext('2d');
        if (!canvas) throw new Error('no canvas');
        canvas.drawImage(bitmap, 0, 0);
        return canvas.getImageData(0, 0, bitmap.width, bitmap.height).data;
      };
      const before = await pixelsOf(one);
      const after = await pixelsOf(other);
      const clear = 24;
      const changed = new Set<number>();
      for (const [at, value] of after.entries()) {
        if (Math.abs(value - (before[at] ?? 0)) > clear) changed.add(at >> 2);
      }
      return changed.size / (after.length / 4);
    },
    pictures.map((picture) => picture.toString('base64')),
  );

for (const locale of ['en-GB', 'ru-RU']) {
  test.describe(locale, () => {
    test.use({ locale });

    test('every poster has its image and complete texts', async ({ page, game }) => {
      await openAll(page, game.url);
      await expect.poll(() => spilledTexts(page)).toEqual([]);
      const labels = await page
        .locator('[role=img]')
        .evaluateAll((posters) =>
          posters.map((poster) => `${poster.ariaLabel} ${poster.textContent}`),
        );
      expect(labels.filter((label) => /[a-z]\.[a-z]/i.test(label))).toEqual([]);
    });

    test('every creature of the local world has its image and complete name', async ({
      page,
      game,
    }) => {
      await page.goto(addressOf(game.url, 'world'));
      const posters = page.locator('[role=img]');
      await expect(posters).toHaveCount(genera.length);
      await expectPictures(page, posters);
      await expect.poll(() => spilledTexts(page)).toEqual([]);
    });
  });
}

test('the tiers differ clearly, and a card always looks the same', async ({ page, game }) => {
  await openAll(page, game.url);
  const tiers = page.getByTestId('tiers 160').locator('> [role=img]');
  await expect(tiers).toHaveCount(5);
  let before = await tiers.first().screenshot();
  for (const index of [1, 2, 3, 4]) {
    const picture = await tiers.nth(index).screenshot();
    expect(await difference(page, before, picture)).toBeGreaterThan(0.01);
    before = picture;
  }

  const kinds = page.getByTestId('kinds 160');
  const first = await kinds.screenshot();
  await openAll(page, game.url);
  expect(first.equals(await kinds.screenshot())).toBe(true);
});

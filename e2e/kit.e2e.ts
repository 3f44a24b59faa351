import type { Locator, Page } from '@playwright/test';
import { expect, test } from './game.ts';
import { pointers } from './pointer.ts';
import { button } from './steps.ts';

test.use({ build: 'showcase', viewport: { width: 360, height: 640 } });
test.beforeEach(async ({ page, game }) => {
  await page.goto(`${game.url}/kit/keys`);
  await expect(button(page, 'Press')).toBeVisible();
});

const heard = (page: Page) => page.getByTestId('heard');
const sheet = (page: Page) => button(page, 'Close');

async function middleOf(target: Locator): Promise<[x: number, y: number]> {
  const box = await target.boundingBox();
  if (!box) throw new Error('The element is not on the screen');
  return [box.x + box.width / 2, box.y + box.height / 2];
}

const topOf = async (target: Locator) => (await target.boundingBox())?.y ?? Number.NaN;

/** Top edge after all pending changes were rendered. */
const drawnTopOf = (target: Locator) =>
  target.evaluate(async (element) => {
    for (const _ of [1, 2]) await new Promise(requestAnimationFrame);
    return element.getBoundingClientRect().top;
  });

/** Opens the sheet, and waits until it has stopped moving. */
async function openSheet(page: Page): Promise<void> {
  await button(page, 'Open sheet').click();
  await expect(async () => {
    const top = await drawnTopOf(sheet(page));
    expect(await drawnTopOf(sheet(page))).toBe(top);
  }).toPass();
}

for (const [name, pointerOf] of Object.entries(pointers)) {
  test.describe(`with a ${name}`, () => {
    test('a button moves down while it is pressed, and reacts to every click', async ({ page }) => {
      const pointer = await pointerOf(page);
      const at = await middleOf(button(page, 'Press'));
      const face = button(page, 'Press').locator('> div');
      const atRest = await topOf(face);
      await pointer.down(...at);
      await expect.poll(() => topOf(face)).toBe(atRest + 6);
      await pointer.up();
      await expect.poll(() => topOf(face)).toBe(atRest);
      for (let tap = 0; tap < 9; tap += 1) {
        await pointer.down(...at);
        await pointer.up();
      }
      await expect(heard(page)).toHaveText(Array(10).fill('press').join(' '));
    });

    test('a sheet follows the finger without a jump, springs back after a short drag, and closes after a long one', async ({
      page,
    }) => {
      const pointer = await pointerOf(page);
      await openSheet(page);
      const [x, y] = await middleOf(sheet(page));
      const inPlace = await topOf(sheet(page));
      const pull = async (distance: number) => {
        await pointer.down(x, y);
        let before = inPlace;
        for (let way = 5; way <= distance; way += 5) {
          await pointer.move(x, y + way);
          const top = await drawnTopOf(sheet(page));
          // Two moves may be rendered in one frame.
          expect(top - before, `after ${way} px`).toBeLessThanOrEqual(10);
          before = top;
        }
        await expect.poll(() => topOf(sheet(page))).toBeGreaterThan(inPlace + distance - 25);
        // A pause before the release, so that it does not count as a fling.
        await page.waitForTimeout(150);
        await pointer.up();
      };
      await pull(60);
      await expect.poll(() => topOf(sheet(page))).toBe(inPlace);
      await pull(120);
      await expect(sheet(page)).toHaveCount(0);
      await expect(heard(page)).toHaveText('dismiss');
    });

    test('the back button closes a sheet that is being dragged', async ({ page }) => {
      const pointer = await pointerOf(page);
      await openSheet(page);
      const [x, y] = await middleOf(sheet(page));
      await pointer.down(x, y);
      await pointer.move(x, y + 20);
      await pointer.move(x, y + 40);
      await page.evaluate(() => window.phone?.back());
      await pointer.move(x, y + 30);
      await pointer.up();
      await expect(sheet(page)).toHaveCount(0);
      await expect(heard(page)).toHaveText('dismiss');
      await button(page, 'Press').click();
      await expect(heard(page)).toHaveText('dismiss press');
    });
  });
}

test('a list in a sheet scrolls without moving the sheet', async ({ page }) => {
  const finger = await pointers.finger(page);
  await openSheet(page);
  const inPlace = await topOf(sheet(page));
  const [x, y] = await middleOf(page.getByText('Line 5', { exact: true }));
  await finger.down(x, y);
  for (let way = 10; way <= 150; way += 10) await finger.move(x, y - way);
  await finger.up();
  await expect.poll(() => topOf(page.getByText('Line 5', { exact: true }))).toBeLessThan(y - 100);
  expect(await topOf(sheet(page))).toBe(inPlace);
});

test('a dialog keeps its buttons in view, and a tap outside or the back button cancels it', async ({
  page,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await page.evaluate(() => window.phone?.settings({ fontScale: 1.3 }));
  const confirm = button(page, 'Delete permanently');
  await button(page, 'Open long').click();
  await expect(confirm).toBeInViewport({ ratio: 1 });
  await expect(button(page, 'Cancel').first()).toBeInViewport({ ratio: 1 });
  await page.touchscreen.tap(160, 8);
  await expect(confirm).toHaveCount(0);
  await button(page, 'Open dialog').click();
  await page.evaluate(() => window.phone?.back());
  await expect(confirm).toHaveCount(0);
  await button(page, 'Open dialog').click();
  await confirm.click();
  await expect(heard(page)).toHaveText('cancel cancel confirm');
});

test('a toast lets touches through; one that can be pressed reacts once', async ({ page }) => {
  await button(page, 'Toast').click();
  const toast = page.getByText('Only to be read');
  const under = await toast.evaluate((text) => {
    const { left, top } = text.getBoundingClientRect();
    return text.contains(document.elementFromPoint(left + 2, top + 2));
  });
  expect(under).toBe(false);

  await button(page, 'Offer').click();
  await expect(toast).toHaveCount(0);
  await button(page, 'Tap to open it').click();
  await expect(button(page, 'Tap to open it')).toHaveCount(0);
  await expect(heard(page)).toHaveText('offer');
});

test('with reduced motion, a sheet fades out without moving', async ({ page }) => {
  await page.evaluate(() => window.phone?.settings({ reduceMotion: true }));
  await openSheet(page);
  const tops = await sheet(page).evaluate(async (handle: HTMLElement) => {
    const seen = new Set<number>();
    handle.click();
    while (handle.isConnected) {
      seen.add(handle.getBoundingClientRect().top);
      await new Promise(requestAnimationFrame);
    }
    return [...seen];
  });
  expect(tops).toHaveLength(1);
});

test('a text in a slot of its own width stops being measured again', async ({ page, game }) => {
  await page.goto(`${game.url}/pouch?tradeCase=pouchIntro`);
  await expect(button(page, /^New: trading/)).toBeVisible();
  const added = () =>
    page.evaluate(async () => {
      let nodes = 0;
      const observer = new MutationObserver((changes) => {
        for (const { addedNodes } of changes) nodes += addedNodes.length;
      });
      observer.observe(document.body, { subtree: true, childList: true });
      await new Promise((resolve) => setTimeout(resolve, 300));
      observer.disconnect();
      return nodes;
    });
  await expect.poll(added).toBe(0);
});

test('the button of a sheet stays in view in a split screen', async ({ page, game }) => {
  await page.setViewportSize({ width: 360, height: 400 });
  await page.goto(`${game.url}/points/unread`);
  await expect(button(page, 'SCAN')).toBeInViewport({ ratio: 1 });
  await page.goto(`${game.url}/friends?giftCase=friendSheet`);
  await expect(button(page, 'Remove friend')).toBeInViewport({ ratio: 1 });
});

test('with large letters on a narrow phone, numbers shrink instead of losing digits', async ({
  page,
  game,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await page.addInitScript(() => {
    window.phoneStart = { ...window.phoneStart, settings: { fontScale: 1.3 } };
  });
  await page.goto(`${game.url}/profile?gameNameCase=long`);
  const opened = page.getByText('1047', { exact: true }).first();
  const hidden = () => opened.evaluate((text) => text.scrollWidth - text.clientWidth);
  await expect.poll(hidden).toBe(0);
});

import type { Page } from '@playwright/test';
import { expect, test } from './game.ts';
import { button, closeScanReport, reopenAfter, scan } from './steps.ts';

/** Turns on coach marks, as the end of the introduction does. These tests skip it. */
const armTips = (page: Page) =>
  page.addInitScript(() => {
    const name = 'yothkelva::file:dovazerav.coach.json';
    if (!localStorage.getItem(name)) localStorage.setItem(name, JSON.stringify({ armed: true }));
  });

const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name });

test('if everything is due at once, each screen and prompt appears once, in order, one per return to the map', async ({
  page,
  game,
}) => {
  test.slow();
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  await game.control('/dev/player', { kitLacks: 'firstCard', weekDays: 6 });
  await scan(page);
  // The screen of the week appears before the walk ends, that of the first goals after it.
  await closeScanReport(page);
  await expect(heading(page, 'Field week')).toBeVisible();
  await button(page, 'Next').dblclick();
  await expect(button(page, 'GO TO THE POINT')).toBeVisible();
  await expect.poll(() => game.calls('/v1/me/newbie-week/seen')).toHaveLength(1);

  await reopenAfter(page, () =>
    game.control('/dev/player', { walkEnded: true, askDue: 'notifications' }),
  );
  const order = ['Walk', 'Starter kit complete!', /^I'll remind you in the evening/];
  for (const name of order) {
    await expect(heading(page, name)).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(heading(page, name)).toHaveCount(0);
  }
  await expect(button(page, 'GO TO THE POINT')).toBeVisible();
  await expect.poll(() => game.calls('/v1/me/asks/outcome')).toMatchObject([{ status: 200 }]);
  await reopenAfter(page, () => game.control('/dev/player', { askDue: 'signin' }));
  await expect(heading(page, 'Save your album')).toBeVisible();
  await button(page, 'Later').click();
  await expect.poll(() => game.calls('/v1/me/asks/outcome')).toHaveLength(2);

  await page.reload();
  await expect(button(page, 'GO TO THE POINT')).toBeVisible();
  await page.waitForTimeout(3000);
  for (const name of [...order, 'Field week', 'Save your album']) {
    await expect(heading(page, name)).toHaveCount(0);
  }
});

test('a celebration does not appear again after a restart, although the server was not notified', async ({
  page,
  game,
}) => {
  const path = '/v1/me/starter-kit/screen-seen';
  const finished = heading(page, 'Starter kit complete!');
  await page.goto(`${game.url}/starter-kit`);
  await expect(button(page, 'SCAN')).toBeVisible();
  expect(await game.calls(path)).toEqual([]);

  // Browsers repeat a dropped request automatically.
  await game.control('/dev/faults', { path, drop: 'before', times: 99 });
  await reopenAfter(page, () => game.control('/dev/player', { kitLacks: 'openAlbum' }));
  await page.getByRole('tab', { name: 'Album' }).click();
  await expect.poll(() => game.calls('/v1/me/starter-kit/events')).toHaveLength(1);
  await page.getByRole('tab', { name: 'Map' }).click();
  await expect(finished).toBeVisible();
  await button(page, 'Continue').click();
  await expect(finished).toHaveCount(0);

  await page.reload();
  await expect(button(page, 'SCAN')).toBeVisible();
  await page.waitForTimeout(2000);
  await expect(finished).toHaveCount(0);
  await game.control('/dev/faults', undefined, 'DELETE');
  await page.getByRole('tab', { name: 'Album' }).click();
  await page.getByRole('tab', { name: 'Map' }).click();
  await expect.poll(async () => (await game.calls(path)).at(-1)?.status).toBe(200);
});

test('each screen’s coach mark points at its control, ends when that is used, and "Skip" ends all of them', async ({
  page,
  game,
}) => {
  await armTips(page);
  await page.goto(game.url);
  const tip = button(page, 'Open the starter kit: six steps.');
  const plate = button(page, /^Starter kit: 0 of 6/);
  await expect(tip).toBeVisible();
  const gap = async () => {
    const [under, over] = [await tip.boundingBox(), await plate.boundingBox()];
    return under && over ? under.y - over.y - over.height : Number.NaN;
  };
  for (const [width, height] of [
    [900, 420],
    [360, 640],
  ] as const) {
    await page.setViewportSize({ width, height });
    await expect.poll(gap).toBeGreaterThan(0);
    expect(await gap()).toBeLessThan(30);
  }

  await plate.click();
  await button(page, 'To the map').click();
  await expect(heading(page, 'Starter kit')).toHaveCount(0);
  await page.waitForTimeout(1500);
  await expect(tip).toHaveCount(0);

  await scan(page);
  await closeScanReport(page);
  await page.getByRole('tab', { name: 'Album' }).click();
  const skip = page.getByRole('link', { name: 'Skip' });
  await skip.click();
  await page.reload();
  await expect(heading(page, 'Album')).toBeVisible();
  await page.waitForTimeout(1500);
  await expect(skip).toHaveCount(0);
});

test('a day of the first week is filled after its report was closed, and the next one after midnight', async ({
  page,
  game,
}) => {
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  await game.control('/dev/player', { weekDays: 2 });
  await reopenAfter(page, async () => {});
  await expect(button(page, 'SCAN')).toBeVisible();
  const ticks = () =>
    page.evaluate(
      () => window.phone?.haptics.filter(({ kind }) => kind === 'selection').length ?? 0,
    );
  await scan(page);
  await expect(heading(page, 'First card!')).toBeVisible();
  await page.waitForTimeout(1500);
  const before = await ticks();
  await closeScanReport(page);
  const week = button(page, 'Field week: 3 of 7 filled');
  await expect(week).toBeVisible();
  await expect.poll(ticks).toBe(before + 1);

  await game.control('/dev/clock', { hours: 24 });
  // The sheet of the starter kit shows the week too.
  for (const opener of [button(page, /^Starter kit/), week]) {
    await opener.click();
    await expect(page.getByText(/^Today the next cell fills in/)).toBeVisible();
    await button(page, 'Close').click();
  }
});

test('the walk reminder is offered once, after a return to the map, and turned on if the phone allows it', async ({
  page,
  game,
}) => {
  const offer = heading(page, "I'll remind you in the evening that it's time for a walk");
  await page.goto(game.url);
  await expect(button(page, 'SCAN')).toBeVisible();
  await reopenAfter(page, () => game.control('/dev/player', { askDue: 'notifications' }));
  await expect(offer).toBeVisible();
  await button(page, 'Sounds good').dblclick();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Allow', exact: true }).click();
  await expect(page.getByText(/^I'll call at \d+:00/)).toBeVisible();
  await button(page, 'Continue').click();
  await expect(button(page, 'SCAN')).toBeVisible();
  // The map waits a moment before it opens anything.
  await page.waitForTimeout(1500);
  await expect(offer).toHaveCount(0);
  const outcomes = (await game.calls('/v1/me/asks/outcome')).map(({ body }) => body);
  expect(outcomes).toEqual([{ kind: 'notifications', outcome: 'system_granted' }]);
});

test.describe('a celebration', () => {
  test.use({ build: 'showcase', viewport: { width: 412, height: 892 } });

  /** The text that is fully visible now. */
  const readable = (page: Page) =>
    page.evaluate(() => {
      const isClear = (element: Element | null): boolean =>
        !element ||
        (Number(getComputedStyle(element).opacity) > 0.99 && isClear(element.parentElement));
      const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
      const words: string[] = [];
      while (walker.nextNode()) {
        const { parentElement, textContent } = walker.currentNode;
        if (isClear(parentElement) && textContent) words.push(textContent);
      }
      return words.join(' ').replace(/\s+/g, ' ');
    });

  for (const [celebration, title] of [
    ['/starter-kit?dev=xp', 'Starter kit complete!'],
    ['/newbie-week?newbieCase=weekFull', 'Field week'],
  ] as const) {
    test(`shows the same numbers if its animation is skipped: ${title}`, async ({ page, game }) => {
      await page.clock.install({ time: 0 });
      await page.goto(game.url);
      await page.waitForFunction(() => globalThis.showcase);
      await page.clock.pauseAt(60_000);
      const open = async (address: string, shown: string) => {
        await page.evaluate((to) => globalThis.showcase?.open(to), address);
        while ((await heading(page, shown).count()) === 0) await page.clock.runFor(10);
      };
      const playFor = async (ms: number) => {
        await open('/', 'SHOWCASE · DEV');
        await open(celebration, title);
        await page.clock.runFor(ms);
      };
      await playFor(4000);
      const whole = await readable(page);
      expect(whole).toContain('+200 XP');

      await playFor(850);
      expect(await readable(page)).not.toContain('+200 XP');
      await page.mouse.click(206, 30);
      await page.clock.runFor(100);
      expect(await readable(page)).toBe(whole);
    });
  }
});

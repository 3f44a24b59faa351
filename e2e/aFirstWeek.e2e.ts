import type { Page, Request } from '@playwright/test';
import type { MapPointsAnswer } from '../src/contract/mapPoints.ts';
import { expect, type Game, test } from './game.ts';
import { button, closeScanReport, scan, sharedText, signInAs } from './steps.ts';

// Plays a player's first seven days. Only the clock and the creatures that scans find are set;
// everything else is earned. The file name puts this test, the longest one, at the start of the
// run.

test.use({ introduction: true });

const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name });
const allow = (page: Page) =>
  page.getByRole('alertdialog').getByRole('button', { name: 'Allow', exact: true }).click();

/** Plays the introduction and the first scan, up to its report. */
async function findFirst(page: Page, game: Game, taxonId: string): Promise<void> {
  await button(page, 'Begin').click();
  await button(page, 'Allow').click();
  await allow(page);
  await game.control('/dev/next-find', { taxonId, whole: true });
  await button(page, 'Scan right here').click();
  await expect(heading(page, 'First card!')).toBeVisible();
}

/**
 * Returns a function that walks to the nearest point with something left to find, and scans there.
 */
function walkerOf(page: Page, game: Game): (taxonId: string) => Promise<void> {
  let question: Request | null = null;
  page.on('request', (request) => {
    if (request.url().includes('/v1/map-points')) question = request;
  });
  return async (taxonId) => {
    await expect(() => expect(question).not.toBeNull()).toPass();
    // The map's own data may be older than the latest find.
    const { nearestUnread }: MapPointsAnswer = await (await page.request.fetch(question!)).json();
    const { lat, lng } = nearestUnread!.point;
    await game.control('/dev/next-find', { taxonId, whole: true });
    // Walking there takes some minutes of game time.
    await game.control('/dev/clock', { hours: 0.1 });
    await page.evaluate((fix) => window.phone?.location.set(fix), { lat, lng });
    await scan(page);
  };
}

test('the first week: a stone, the first goals, an album, a study, and a gift in each direction', async ({
  page,
  game,
  context,
}) => {
  test.slow();
  // Starts tomorrow morning, so that no day begins between two steps.
  const morning = new Date().setHours(24 + 9, 0);
  await game.control('/dev/clock', { hours: (morning - Date.now()) / 3_600_000 });
  const findOnTheWay = walkerOf(page, game);
  const openNextDay = async () => {
    await game.control('/dev/clock', { hours: 24 });
    const open = () => page.goto(`${game.url}/?phone=ann`);
    // A back navigation may still be pending, and cancels the new one. Then try once more.
    await open().catch(open);
  };
  const playNextDay = async () => {
    await openNextDay();
    await findOnTheWay('cyrtospirifer');
    await closeScanReport(page);
  };

  await test.step('first card, stone and goal', async () => {
    await page.goto(`${game.url}/?phone=ann`);
    await findFirst(page, game, 'cyrtospirifer');
    await closeScanReport(page, /^Next: point/);

    await button(page, /^Starter kit: 1 of 6/).click();
    await button(page, 'To the pouch').click();
    await button(page, 'Clean it').click();
    await expect(heading(page, 'Crusted stone')).toBeVisible();
    await button(page, 'Clean it').last().click();
    await button(page, 'To the pouch').last().click();
    await button(page, 'Back').click();

    await button(page, /^Starter kit: 2 of 6/).click();
    await button(page, 'To the album').click();
    await button(page, 'Not met yet').first().click();
    await button(page, 'Where it might be').click();
    await button(page, 'Make it my goal').click();
    await expect(button(page, /^Starter kit: 4 of 6/)).toBeVisible();
  });

  await test.step('a complete album, and the end of the walk', async () => {
    await findOnTheWay('clymenia');
    for (const taxonId of ['manticoceras', 'phillipsastrea']) {
      await game.control('/dev/next-find', { taxonId, whole: true });
      // Press only once: the next report has the same button.
      await button(page, 'Next: one more scan here').click();
      await expect(page.getByRole('dialog').getByText(taxonId).first()).toBeVisible();
    }
    await closeScanReport(page, 'Next: album complete!');
    await expect(heading(page, 'Album complete!')).toBeVisible();
    await button(page, 'To the map').last().click();
    await button(page, 'Walk summary').click();
    await expect(heading(page, 'Walk')).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(heading(page, 'Starter kit complete!')).toBeVisible();
    await button(page, 'Continue').click();
    await button(page, 'Sounds good').click();
    await allow(page);
    await button(page, 'Continue').click();
  });

  await test.step('two more days, until a creature can be studied', async () => {
    await playNextDay();
    await playNextDay();
    await button(page, /^Pouch: .* 1 ready/).click();
    await button(page, /^Study: /)
      .last()
      .click();
    await button(page, 'Study').click();
    await expect(heading(page, 'New star!')).toBeVisible();
  });

  const friend = await context.newPage();
  await test.step('a gift invites a friend to the game', async () => {
    await playNextDay();
    await page.getByRole('tab', { name: 'Profile' }).click();
    await signInAs(page, 'Mary Anning');
    await button(page, 'To the map').click();
    await button(page, /^Pouch: /).click();
    await button(page, /^Give, /).click();
    await button(page, 'Gift with a link').click();
    const link = /http\S+/.exec(await sharedText(page))?.[0];

    await friend.goto(`${link}?phone=bo`);
    await findFirst(friend, game, 'smilodon');
    await closeScanReport(friend);
    await button(friend, 'Open the box').last().click();
    await expect(button(friend, 'To the card')).toBeVisible();
  });

  await test.step('the friend gives a spare back', async () => {
    const findAsFriend = walkerOf(friend, game);
    await friend.goto(`${game.url}/profile?phone=bo`);
    await signInAs(friend, 'Wang Xiaoping');
    await button(friend, 'To the map').click();
    await findAsFriend('smilodon');
    await closeScanReport(friend);
    await friend.goto(`${game.url}/friends?phone=bo`);
    await button(friend, /^\w+ \w+$/).click();
    await button(friend, /^(Smilodon|Sabre)/).click();
    await button(friend, 'Gift to a friend').click();
    await expect(button(friend, 'Gift to a friend')).toHaveCount(0);

    await openNextDay();
    await expect(heading(page, /^Gift from /)).toBeVisible();
    await button(page, 'Open the box').last().click();
    await button(page, 'To the map').last().click();
    await findOnTheWay('cyrtospirifer');
    await closeScanReport(page);
  });

  await test.step('the end of the week', async () => {
    await playNextDay();
    await playNextDay();
    await expect(heading(page, 'Field week')).toBeVisible();
    // Four creatures of the album, and the gift.
    await expect(page.locator('body')).toContainText(/7\s*days\s*5\s*creatures/);
    await button(page, 'Next').click();
    await expect(heading(page, 'Field week')).toHaveCount(0);
  });
});

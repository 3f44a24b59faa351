import type { Browser, Page } from '@playwright/test';
import { skipIntroduction } from '../e2e/skipIntroduction.ts';
import { stop } from '../scripts/run.ts';
import { plainBuild } from '../scripts/webBuild.ts';
import { giftGenus } from '../server/play/spares.ts';
import { genera } from '../server/world/genera.ts';
import type { TradesScreenAnswer } from '../src/contract/trades.ts';
import { workWhile } from './frameWork.ts';
import { openBench } from './openBench.ts';
import { budgetMs } from './start.ts';
import { verdict } from './verdict.ts';

/**
 * A frame may take at most `longestMs`, and only one in a hundred more than `frameMs`: players do not
 * see a single frame that is a few milliseconds late.
 */
const budget = { longestMs: 50, frameMs: 16, lateShare: 0.01 };
const viewport = { width: 412, height: 892 };
/** A quick fling, in pixels per frame. */
const pace = 40;

const lists = {
  posters: { at: '/collection?track=SPECIES', albums: false },
  places: { at: '/collection?track=PLACE', albums: true },
  rocks: { at: '/collection?track=STRATUM', albums: true },
  friends: { at: '/friends', albums: true },
  trades: { at: '/trades', albums: true },
};

const friends = Array.from({ length: 200 }, (_, place) => ({
  id: `friend-${place}`,
  name: `Amber Heron ${place}`,
}));

const reader = { save: { creatures: {} }, lang: 'en' } as const;

/** A trade for each creature, up to the maximum that the server returns. */
const trades: TradesScreenAnswer = {
  pairs: genera.slice(0, 100).map(({ id }, place) => ({
    partnerSampleId: id,
    mine: { cardId: id, genus: giftGenus(reader, genera[place + 1]?.id ?? id) },
    theirs: { genus: giftGenus(reader, id), kind: 'FIND', outcome: 'newCard' },
    partner: { name: `Amber Heron ${place}`, friend: place < 10 },
  })),
  total: 100,
  blocked: null,
  status: {
    signedIn: true,
    fieldDays: { days: 3, need: 3, left: 0 },
    device: 'mine',
    today: { used: 0, max: 3, left: 3 },
    shelf: { count: 2, max: 10 },
  },
  onShelvesNow: 100,
  repeats: 2,
};

/**
 * Scrolls the longest list of the page to its end. Returns the number of frames with a blank part.
 */
const scrollThrough = (page: Page, looks: boolean): Promise<number> =>
  page.evaluate(
    async ([step, isLooking]) => {
      const [list] = [...document.querySelectorAll('div')]
        .filter((box) => getComputedStyle(box).overflowY === 'auto' && box.checkVisibility())
        .sort((a, b) => b.scrollHeight - a.scrollHeight);
      if (!list) throw new Error('The page has no list');
      list.scrollTop = 0;
      const { top, bottom } = list.getBoundingClientRect();
      // Some rows cannot be pressed, but all have a label.
      const hasRow = (y: number) => {
        const row = document.elementFromPoint(innerWidth / 4, y)?.closest('[aria-label]');
        return row != null && row !== list && list.contains(row);
      };
      let blank = 0;
      while (list.scrollTop + list.clientHeight < list.scrollHeight - 1) {
        list.scrollTop += step;
        await new Promise(requestAnimationFrame);
        const isBody =
          list.scrollTop > 400 && list.scrollTop + list.clientHeight < list.scrollHeight - 400;
        if (!isLooking || !isBody) continue;
        // The gap between two rows is smaller than this.
        for (let y = top + 30; y < bottom - 30; y += 60) {
          if (!hasRow(y) && !hasRow(y + 24)) {
            blank += 1;
            break;
          }
        }
      }
      return blank;
    },
    [pace, looks] as const,
  );

/**
 * Expands all eras to show their rocks. Starts with the oldest, which is last, so that the buttons
 * above do not move.
 */
async function openEras(page: Page): Promise<void> {
  const closed = page.locator('[aria-expanded="false"]:visible');
  await closed.first().waitFor();
  while ((await closed.count()) > 0) await closed.last().click();
}

async function benchList(browser: Browser, url: string, name: keyof typeof lists): Promise<void> {
  const page = await browser.newPage({ viewport });
  await skipIntroduction(page);
  const control = (path: string, data: object) => page.request.post(`${url}/dev/${path}`, { data });
  const isPlaying = page.waitForResponse((answer) => /\/v1\/me(\?|$)/.test(answer.url()));
  await page.goto(url);
  await isPlaying;
  await control('player', { everyCreature: true, places: 500 });
  await control('albums', { offered: lists[name].albums });
  await page.route('**/v1/me/friends', (route) => route.fulfill({ json: { friends } }));
  await page.route('**/v1/me/trades', (route) => route.fulfill({ json: trades }));
  await page.goto(`${url}${lists[name].at}`);
  if (name === 'rocks') await openEras(page);
  await page.waitForFunction(() =>
    [...document.querySelectorAll('div')].some(({ scrollHeight, clientHeight }) => {
      return clientHeight > 300 && scrollHeight > 3 * clientHeight;
    }),
  );
  await page.waitForTimeout(3000);

  const work = await workWhile(page, () => scrollThrough(page, false));
  const blank = await scrollThrough(page, true);
  const longestMs = await budgetMs(browser, budget.longestMs);
  const frameMs = await budgetMs(browser, budget.frameMs);
  const longest = Math.max(...work);
  const late = work.filter((ms) => ms > frameMs).length;
  const isPassed = blank === 0 && longest <= longestMs && late <= work.length * budget.lateShare;
  console.log(
    `${name}, scrolled from end to end: ${work.length} frames, longest ${longest.toFixed(1)} ms ` +
      `(at most ${longestMs}), ${late} over ${frameMs} ms, ${blank} with a blank row: ` +
      `${verdict(isPassed)}`,
  );
  await page.close();
}

/** Measures lists with every creature of the world, 500 places, 200 friends and 100 trades. */
export async function benchLists(wanted?: string): Promise<void> {
  if (wanted && !(wanted in lists)) {
    stop(`There is no list "${wanted}", only: ${Object.keys(lists).join(', ')}.`);
  }
  const { browser, url, close } = await openBench({ webDir: await plainBuild(), dev: true });
  for (const name of Object.keys(lists) as (keyof typeof lists)[]) {
    if (!wanted || wanted === name) await benchList(browser, url, name);
  }
  await close();
}

import type { Browser, Page } from '@playwright/test';
import { skipIntroduction, storeOnPhone } from '../e2e/skipIntroduction.ts';
import { gameBuild } from '../scripts/webBuild.ts';
import type { MapPointsAnswer } from '../src/contract/mapPoints.ts';
import { type LifeSigns, readLifeSigns } from './lifeSigns.ts';
import { median } from './median.ts';
import { openBench } from './openBench.ts';
import { verdict } from './verdict.ts';

const rounds = 10;
/** In the first rounds, the browser still compiles code, and caches fill up. */
const settledAfter = 3;
/**
 * Maximum growth from the early to the last rounds. Leaks show first in the number of functions.
 * Everything else also grows with the player's finds, and memory with compiled code and map tiles.
 */
const growthAllowed: LifeSigns = {
  'MB of memory': 1.1,
  objects: 1.08,
  functions: 1.03,
  listeners: 1.08,
  elements: 1.08,
  'stored entries': 1.1,
};
/**
 * Maximum number of timers and frames in two seconds. A few single timers may be due; more of them
 * are a loop.
 */
const stirsAllowed = 3;
const awayMinutes = 6;

type Tab = 'Map' | 'Album' | 'Profile';
type Key = string | RegExp;

/** Buttons that open each screen and sheet from a tab. The back button closes all of them. */
const ways: [tab: Tab, ...keys: Key[]][] = [
  ['Map'],
  ['Map', 'Where the data comes from'],
  ['Map', /^Pouch/],
  ['Map', /^Pouch/, /: \d of \d samples$/],
  ['Map', /^Pouch/, /^Study: /],
  ['Map', /^Pouch/, 'Clean it'],
  ['Map', /^Pouch/, /^Give, /],
  ['Map', /^Pouch/, /^Trade/],
  ['Map', /^Pouch/, 'To collection'],
  ['Map', /^Level \d/],
  ['Map', / of 5 lit$/],
  ['Map', /^Starter kit/],
  ['Map', /^A goal /],
  ['Album'],
  ['Album', 'Rocks'],
  ['Album', 'Places'],
  ['Album', 'Places', /\d finds?$/],
  ['Album', 'Badges'],
  ['Album', 'Badges', /^First Card/],
  ['Album', 'Creatures'],
  ['Profile'],
  ['Profile', /^Looks/],
  ['Profile', /^Log/],
  ['Profile', /^Game language/],
  ['Profile', 'Invite a friend'],
  ['Profile', 'Friend code'],
  ['Profile', 'Friends'],
  ['Profile', 'How this works'],
  ['Profile', 'Delete account'],
];

/** A button or tab that can be pressed now, ignoring those of covered screens. */
const keyOf = (page: Page, name: Key) =>
  page
    .getByRole('button', { name, exact: true })
    .or(page.getByRole('tab', { name, exact: true }))
    .and(page.locator(':not([inert] *, [aria-hidden="true"] *)'))
    .last();

/** Opens a tab, after closing everything that covers it. */
async function openTab(page: Page, name: Tab): Promise<void> {
  for (let tries = 0; tries < 10; tries += 1) {
    const isOpen = await page.evaluate((label) => {
      const isFree = (part: Element) => !part.closest('[inert], [aria-hidden="true"]');
      const closers = document.querySelectorAll('[aria-label="Close"], [aria-label="Cancel"]');
      const tab = document.querySelector(`[role="tab"][aria-label="${label}"]`);
      const { x = 0, y = 0, width = 0, height = 0 } = tab?.getBoundingClientRect() ?? {};
      const isInFront = tab?.contains(document.elementFromPoint(x + width / 2, y + height / 2));
      return isInFront && ![...closers].some(isFree);
    }, name);
    if (isOpen) {
      await keyOf(page, name).click();
      return page.waitForTimeout(500);
    }
    await page.keyboard.press('Escape');
    await page.waitForTimeout(300);
  }
  throw new Error(`The tab "${name}" cannot be opened`);
}

/** Opens a screen. A prompt sometimes appears and is in the way, so try up to three times. */
async function visit(page: Page, [tab, ...keys]: (typeof ways)[number]): Promise<void> {
  for (let tries = 1; ; tries += 1) {
    try {
      await openTab(page, tab);
      for (const key of keys) {
        await keyOf(page, key).click({ timeout: 10_000 });
        await page.waitForTimeout(500);
      }
      return;
    } catch (error) {
      if (tries === 3)
        throw new Error(`Cannot open ${[tab, ...keys].join(' > ')}`, { cause: error });
    }
  }
}

/** Walks to the nearest unread point, and scans it. */
async function scanNext(page: Page): Promise<void> {
  const answered = page.waitForResponse(/\/v1\/map-points/);
  await openTab(page, 'Profile');
  await openTab(page, 'Map');
  const { items }: MapPointsAnswer = await (await answered).json();
  const unread = items
    .filter(({ reading }) => !reading || reading.state === 'NOT_STARTED')
    .sort((a, b) => a.distanceMeters - b.distanceMeters);
  // Some points cannot be scanned at every hour.
  for (const { lat, lng } of unread.slice(0, 5)) {
    await page.evaluate((fix) => window.phone?.location.set(fix), { lat, lng });
    const scanned = page
      .waitForResponse((answer) => answer.url().endsWith('/v1/scan'), { timeout: 10_000 })
      .then(() => true)
      .catch(() => false);
    await keyOf(page, 'SCAN')
      .click({ timeout: 5000 })
      .catch(() => {});
    if (await scanned) return page.waitForTimeout(3000);
  }
  throw new Error('No nearby point could be scanned');
}

/** Number of timers and frames that run within two seconds, while nobody touches the page. */
const stirsAtRest = (page: Page) =>
  page.evaluate(async () => {
    const pause = (ms: number) => new Promise((resume) => setTimeout(resume, ms));
    await pause(2000);
    const before = window.stirs;
    await pause(2000);
    return window.stirs - before - 1;
  });

declare global {
  interface Window {
    /** Number of timers and frames that have run. */
    stirs: number;
  }
}

/** Opens the game, signs in and skips the introduction. Counts timers and frames. */
async function startPlaying(browser: Browser, url: string): Promise<Page> {
  const viewport = { width: 412, height: 892 };
  const page = await browser.newPage({ viewport, deviceScaleFactor: 0.25 });
  await page.clock.install();
  await skipIntroduction(page);
  await storeOnPhone(page, { fastScan: 'on' });
  await page.addInitScript(() => {
    window.stirs = 0;
    for (const name of ['setTimeout', 'setInterval', 'requestAnimationFrame'] as const) {
      const start = window[name].bind(window) as (
        run: (now: number) => void,
        ms?: number,
      ) => number;
      const counted = (run: (now: number) => void, ms?: number) =>
        start((now) => {
          window.stirs += 1;
          run(now);
        }, ms);
      Object.assign(window, { [name]: counted });
    }
  });
  await page.goto(url);
  await keyOf(page, 'SCAN').waitFor();
  await openTab(page, 'Profile');
  await keyOf(page, 'Sign in with Google').click();
  await page.getByText('Mary Anning').click();
  await page.getByText('Mary Anning').waitFor({ state: 'detached' });
  await page.request.post(`${url}/dev/player`, { data: { fieldDays: 5, places: 10 } });
  return page;
}

/**
 * Sends the app to the background for some minutes. When it returns, every feature has something
 * new.
 */
async function comeBack(page: Page, url: string): Promise<void> {
  const control = (path: string, data: object) => page.request.post(`${url}/dev/${path}`, { data });
  await page.evaluate(() => window.phone?.activity('background'));
  await page.clock.fastForward(awayMinutes * 60_000);
  await control('clock', { hours: awayMinutes / 60 });
  await control('player', {
    forgetPace: true,
    chargeLit: 0,
    study: 'second',
    stones: ['home', 'walk', 'noRock'],
    walkBrought: 'everything',
  });
  await page.evaluate(() => window.phone?.activity('active'));
  await page.waitForTimeout(2000);
}

function report(signs: LifeSigns[]): void {
  const usual = (of: LifeSigns[], sign: keyof LifeSigns) => median(of.map((each) => each[sign]));
  for (const sign of Object.keys(signs[0]!) as (keyof LifeSigns)[]) {
    const early = usual(signs.slice(settledAfter - 1, settledAfter + 2), sign);
    const late = usual(signs.slice(-3), sign);
    const ratio = late / early;
    const allowed = growthAllowed[sign];
    console.log(
      `${sign}: ${early} in the early rounds, ${late} in the last of ${signs.length}, ratio ` +
        `${ratio.toFixed(2)} (at most ${allowed}): ${verdict(ratio <= allowed)}`,
    );
  }
}

/**
 * Opens every screen ten times, as in an hour of play. Memory that grows from round to round is a
 * leak.
 */
export async function benchHour(): Promise<void> {
  const webDir = await gameBuild();
  const { browser, url, close } = await openBench({ webDir, dev: true, administrators: true });
  const page = await startPlaying(browser, url);
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');

  const signs: LifeSigns[] = [];
  const restless: string[] = [];
  for (let round = 1; round <= rounds; round += 1) {
    await comeBack(page, url);
    for (const way of ways) {
      await visit(page, way);
      // The map's signs are always animated, so the map is never idle.
      const mayRest = round === rounds && new URL(page.url()).pathname !== '/';
      if (mayRest && (await stirsAtRest(page)) > stirsAllowed) restless.push(way.join(' > '));
    }
    await scanNext(page);
    await openTab(page, 'Map');
    await page.waitForTimeout(2000);
    const found = await readLifeSigns(page, session);
    signs.push(found);
    const values = Object.entries(found).map(([sign, value]) => `${value} ${sign}`);
    console.log(`round ${round}: ${values.join(', ')}`);
  }
  await close();

  report(signs);
  const found = restless.join(', ') || 'none';
  console.log(
    `idle screens with running timers or animations: ${found}: ${verdict(restless.length === 0)}`,
  );
}

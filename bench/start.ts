import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, chromium, type Page } from '@playwright/test';
import { skipIntroduction } from '../e2e/skipIntroduction.ts';
import { browserArgs, browserPath } from '../scripts/browser.ts';
import { run } from '../scripts/run.ts';
import { gameBuild, root } from '../scripts/webBuild.ts';
import { startServer } from '../server/main.ts';
import { workFromMarks } from './frameWork.ts';
import { median } from './median.ts';
import { verdict } from './verdict.ts';

const rounds = 15;
/**
 * Maximum CPU times, as multiples of an empty app's. On busy machines they reach 1.7 and 3.2 without
 * a change, and 2.1 for the tabs if the first render includes the map tab.
 */
const maxRatios = { tabs: 1.8, scan: 3.5 };
const viewport = { width: 412, height: 892 };
const selectors = {
  tabs: '[role="tab"]',
  scan: '[role="button"][aria-label="SCAN"]:not([aria-disabled="true"])',
  empty: '[data-testid="ready"]',
};

/**
 * Milliseconds from the page request until each element is painted and the page can react to a
 * touch. The page measures this itself, since checks from outside would be less exact.
 */
async function timesToReady(page: Page, url: string, wanted: readonly string[]): Promise<number[]> {
  // The introduction appears only once, and this measures every later start.
  await skipIntroduction(page);
  await page.addInitScript((wanted) => {
    console.timeStamp('mark');
    const ready = wanted.map(
      (selector) =>
        new Promise((resolve) => {
          const look = () => {
            if (!document.querySelector(selector)) return requestAnimationFrame(look);
            setTimeout(() => {
              console.timeStamp('mark');
              resolve(performance.now());
            });
          };
          requestAnimationFrame(look);
        }),
    );
    Promise.all(ready).then((times) => console.info(JSON.stringify(times)));
  }, wanted);
  // Evaluating code in the page would count as a user action, and start the audio. So the page
  // reports its times to the console.
  const told = page.waitForEvent('console', (line) => line.type() === 'info');
  await page.goto(url, { waitUntil: 'commit' });
  return JSON.parse((await told).text());
}

/** CPU time of a start without a cache until each element can be used, in milliseconds. */
async function workToReady(
  browser: Browser,
  url: string,
  wanted: readonly string[],
): Promise<number[]> {
  const page = await browser.newPage({ viewport });
  const { parts } = await workFromMarks(browser, () => timesToReady(page, url, wanted));
  await page.close();
  return wanted.map((_, last) => parts.slice(0, last + 1).reduce((sum, ms) => sum + ms));
}

/**
 * A separate project without any of our code. It loads all screens at the start, which is Expo's
 * fastest option.
 */
async function emptyApp(): Promise<string> {
  const folder = join(root, 'dist', 'empty');
  const cwd = join(root, 'bench', 'emptyApp');
  console.log('Building an empty Expo app for comparison…');
  await run('expo', ['export', '-p', 'web', '--output-dir', folder], { cwd, quiet: true });
  return folder;
}

/**
 * Start time of the empty app on an idle machine with 8 cores, for which the budgets in
 * milliseconds were set.
 */
const usualMs = 190;
let measured: Promise<number> | null = null;

async function measureSlowness(browser: Browser): Promise<number> {
  const dataDir = await mkdtemp(join(tmpdir(), 'bench-'));
  const empty = await startServer({ port: 0, dataDir, webDir: await emptyApp() });
  const times: number[] = [];
  for (let round = 0; round < 7; round += 1) {
    const page = await browser.newPage({ viewport });
    times.push(...(await timesToReady(page, empty.url, [selectors.empty])));
    await page.close();
  }
  await empty.close();
  await rm(dataDir, { recursive: true, force: true });
  const slowness = Math.max(1, median(times) / usualMs);
  console.log(`Budgets in milliseconds are multiplied by ${slowness.toFixed(1)} on this machine.`);
  return slowness;
}

/** Scales a budget in milliseconds to this machine, by the start time of an empty app. */
export async function budgetMs(browser: Browser, ms: number): Promise<number> {
  measured ??= measureSlowness(browser);
  return Math.round(ms * (await measured));
}

/**
 * Measures the CPU time of a start, until the tabs and the first scan can be used. Compares it with
 * an empty Expo app. Waiting for the server does not count.
 */
export async function benchStart(): Promise<void> {
  const dataDir = await mkdtemp(join(tmpdir(), 'bench-'));
  const game = await startServer({ port: 0, dataDir, webDir: await gameBuild(), dev: false });
  const emptyDir = await emptyApp();
  const empty = await startServer({ port: 0, dataDir, webDir: emptyDir, dev: false });
  const browser = await chromium.launch({ executablePath: await browserPath(), args: browserArgs });

  const times: { tabs: number; scan: number; empty: number }[] = [];
  for (let round = 0; round < rounds; round += 1) {
    const wanted = [selectors.tabs, selectors.scan];
    const [tabs = 0, scan = 0] = await workToReady(browser, game.url, wanted);
    const [ready = 0] = await workToReady(browser, empty.url, [selectors.empty]);
    times.push({ tabs, scan, empty: ready });
  }
  await browser.close();
  await Promise.all([game.close(), empty.close()]);
  await rm(dataDir, { recursive: true, force: true });

  const theirs = median(times.map((round) => round.empty));
  const tell = (what: string, part: keyof typeof maxRatios) => {
    const ours = median(times.map((round) => round[part]));
    const ratio = median(times.map((round) => round[part] / round.empty));
    console.log(
      `CPU time until ${what} can be used: ${ours.toFixed(0)} ms, an empty Expo app: ` +
        `${theirs.toFixed(0)} ms, ratio ${ratio.toFixed(2)} (at most ${maxRatios[part]}): ` +
        verdict(ratio <= maxRatios[part]),
    );
  };
  tell('the tabs', 'tabs');
  tell('the SCAN button', 'scan');
}

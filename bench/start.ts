import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, chromium } from '@playwright/test';
import { browserArgs, browserPath } from '../scripts/browser.ts';
import { run } from '../scripts/run.ts';
import { playBuild, root } from '../scripts/webBuild.ts';
import { startServer } from '../server/main.ts';
import { median } from './median.ts';

const rounds = 15;
/** Times that an empty app takes. */
const yardsticks = { tabs: 1.4, scan: 2.5 };
const selectors = {
  tabs: '[role="tab"]',
  scan: '[role="button"][aria-label="SCAN"]:not([aria-disabled="true"])',
};

/**
 * Milliseconds from the request of the page until each element has been painted and the page is free to
 * answer a touch. The page notes it itself: from outside, a test looks only every so often.
 */
async function timesToReady(
  browser: Browser,
  url: string,
  wanted: readonly string[],
): Promise<number[]> {
  const context = await browser.newContext({ viewport: { width: 412, height: 892 } });
  const page = await context.newPage();
  await page.addInitScript((wanted) => {
    window.phoneStart = { location: { permission: 'granted' } };
    // Measured is what every later start takes: the introduction shows once.
    localStorage.setItem('yothkelva::secure:dovazerav.onboardingIntroSeen', '1');
    const ready = wanted.map(
      (selector) =>
        new Promise((resolve) => {
          const look = () => {
            if (!document.querySelector(selector)) requestAnimationFrame(look);
            else setTimeout(() => resolve(performance.now()));
          };
          requestAnimationFrame(look);
        }),
    );
    Promise.all(ready).then((times) => console.info(JSON.stringify(times)));
  }, wanted);
  // Asked from outside, the page would take itself for touched, and open its speaker.
  const told = page.waitForEvent('console', (line) => line.type() === 'info');
  await page.goto(url, { waitUntil: 'commit' });
  const times = JSON.parse((await told).text()) as number[];
  await context.close();
  return times;
}

/** A project of its own, with nothing of ours, and built as fast as Expo can: it fetches no screen late. */
async function emptyApp(): Promise<string> {
  const folder = join(root, 'dist', 'empty');
  const cwd = join(root, 'bench', 'emptyApp');
  console.log('Building an empty Expo app for comparison…');
  await run('expo', ['export', '-p', 'web', '--output-dir', folder], { cwd, quiet: true });
  return folder;
}

/** The empty app's start on an idle machine with 8 cores, for which the budgets in milliseconds were set. */
const usualMs = 300;
let measured: Promise<number> | null = null;

async function measureSlowness(browser: Browser): Promise<number> {
  const dataDir = await mkdtemp(join(tmpdir(), 'bench-'));
  const empty = await startServer({ port: 0, dataDir, webDir: await emptyApp() });
  const times: number[] = [];
  for (let round = 0; round < 7; round += 1) {
    times.push(...(await timesToReady(browser, empty.url, ['[data-testid="ready"]'])));
  }
  await empty.close();
  await rm(dataDir, { recursive: true, force: true });
  const slowness = Math.max(1, median(times) / usualMs);
  console.log(`budgets in milliseconds are multiplied by ${slowness.toFixed(1)} on this machine`);
  return slowness;
}

/** A budget in milliseconds, longer on a slower machine: an empty app tells how much. */
export async function budgetMs(browser: Browser, ms: number): Promise<number> {
  measured ??= measureSlowness(browser);
  return Math.round(ms * (await measured));
}

/** A first start, from nothing to usable tabs and on to the first scan, against an empty Expo app. */
export async function benchStart(): Promise<void> {
  const dataDir = await mkdtemp(join(tmpdir(), 'bench-'));
  const game = await startServer({ port: 0, dataDir, webDir: await playBuild(), dev: false });
  const emptyDir = await emptyApp();
  const empty = await startServer({ port: 0, dataDir, webDir: emptyDir, dev: false });
  const browser = await chromium.launch({ executablePath: await browserPath(), args: browserArgs });

  const times: { tabs: number; scan: number; empty: number }[] = [];
  for (let round = 0; round < rounds; round += 1) {
    const wanted = [selectors.tabs, selectors.scan];
    const [tabs = 0, scan = 0] = await timesToReady(browser, game.url, wanted);
    const [ready = 0] = await timesToReady(browser, empty.url, ['[data-testid="ready"]']);
    times.push({ tabs, scan, empty: ready });
  }
  await browser.close();
  await Promise.all([game.close(), empty.close()]);
  await rm(dataDir, { recursive: true, force: true });

  const theirs = median(times.map((round) => round.empty));
  const tell = (what: string, part: keyof typeof yardsticks) => {
    const ratio = median(times.map((round) => round[part] / round.empty));
    const kept = ratio <= yardsticks[part] ? 'kept' : 'MISSED';
    console.log(
      `first start to ${what}: ${median(times.map((round) => round[part])).toFixed(0)} ms, an empty ` +
        `Expo app: ${theirs.toFixed(0)} ms, ratio ${ratio.toFixed(2)} (at most ${yardsticks[part]}): ${kept}`,
    );
  };
  tell('usable tabs', 'tabs');
  tell('a SCAN key that can be pressed', 'scan');
}

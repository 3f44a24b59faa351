import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, chromium } from '@playwright/test';
import { browserArgs, browserPath } from '../scripts/browser.ts';
import { run } from '../scripts/run.ts';
import { playBuild, root } from '../scripts/webBuild.ts';
import { startServer } from '../server/main.ts';

const rounds = 15;
const yardstick = 1.5;

/**
 * Milliseconds from the request of the page until the element has been painted and the page is free to
 * answer a touch. The page notes it itself: from outside, a test looks only every so often.
 */
async function timeToReady(browser: Browser, url: string, selector: string): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 412, height: 892 } });
  const page = await context.newPage();
  await page.addInitScript((wanted) => {
    const ready = new Promise((resolve) => {
      const look = () => {
        if (!document.querySelector(wanted)) requestAnimationFrame(look);
        else setTimeout(() => resolve(performance.now()));
      };
      requestAnimationFrame(look);
    });
    Object.assign(window, { ready });
  }, selector);
  await page.goto(url, { waitUntil: 'commit' });
  const taken = await page.evaluate(() => (window as unknown as { ready: Promise<number> }).ready);
  await context.close();
  return taken;
}

/** A project of its own, with nothing of ours, and built as fast as Expo can: it fetches no screen late. */
async function emptyApp(): Promise<string> {
  const folder = join(root, 'dist', 'empty');
  const cwd = join(root, 'bench', 'emptyApp');
  console.log('Building an empty Expo app for comparison…');
  await run('expo', ['export', '-p', 'web', '--output-dir', folder], { cwd, quiet: true });
  return folder;
}

function median(values: number[]): number {
  return values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;
}

/** A first start, from nothing to usable tabs, against an empty Expo app in the same browser. */
export async function benchStart(): Promise<void> {
  const dataDir = await mkdtemp(join(tmpdir(), 'bench-'));
  const game = await startServer({ port: 0, dataDir, webDir: await playBuild(), dev: false });
  const emptyDir = await emptyApp();
  const empty = await startServer({ port: 0, dataDir, webDir: emptyDir, dev: false });
  const browser = await chromium.launch({ executablePath: await browserPath(), args: browserArgs });

  const gameTimes: number[] = [];
  const emptyTimes: number[] = [];
  for (let round = 0; round < rounds; round += 1) {
    gameTimes.push(await timeToReady(browser, game.url, '[role="tab"]'));
    emptyTimes.push(await timeToReady(browser, empty.url, '[data-testid="ready"]'));
  }
  await browser.close();
  await Promise.all([game.close(), empty.close()]);
  await rm(dataDir, { recursive: true, force: true });

  const [ours, theirs] = [median(gameTimes), median(emptyTimes)];
  const ratio = ours / theirs;
  console.log(
    `start to usable tabs: ${ours.toFixed(0)} ms, an empty Expo app: ${theirs.toFixed(0)} ms, ` +
      `ratio ${ratio.toFixed(2)} (at most ${yardstick}): ${ratio <= yardstick ? 'kept' : 'MISSED'}`,
  );
}

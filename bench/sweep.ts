import type { CDPSession, Page } from '@playwright/test';
import { showcaseBuild } from '../scripts/webBuild.ts';
import { workWhile } from './frameWork.ts';
import { openBench } from './openBench.ts';
import { budgetMs } from './start.ts';
import { verdict } from './verdict.ts';

const budget = { workMs: 4, garbageKb: 50, longestMs: 50 };
const viewport = { width: 412, height: 892 };
const strokes = 12;
const movesInStroke = 60;

/** Moves back and forth over the pad, in steps as small as those of a good touch screen. */
async function strokePad(page: Page): Promise<void> {
  const y = viewport.height - 90;
  await page.mouse.move(80, y);
  await page.mouse.down();
  for (let stroke = 0; stroke < strokes; stroke += 1) {
    await page.mouse.move(stroke % 2 === 0 ? 380 : 80, y, { steps: movesInStroke });
  }
  await page.mouse.up();
}

/** Kilobytes of objects that were created and discarded in the meantime. */
async function garbageWhile(session: CDPSession, play: () => Promise<void>): Promise<number> {
  await session.send('HeapProfiler.startSampling', {
    samplingInterval: 4096,
    includeObjectsCollectedByMajorGC: true,
    includeObjectsCollectedByMinorGC: true,
  });
  await play();
  const { profile } = await session.send('HeapProfiler.stopSampling');
  return profile.samples.reduce((sum, { size }) => sum + size, 0) / 1024;
}

/** Measures the sweep while a finger moves over the rock with the most marks. */
export async function benchSweep(): Promise<void> {
  const { browser, url, close } = await openBench({ webDir: await showcaseBuild() });
  const page = await browser.newPage({ viewport });
  await page.goto(`${url}/sweep/endless`);
  await page.getByRole('progressbar').first().waitFor();
  // One pass, so that all marks are rendered before the measurement.
  await strokePad(page);

  const work = await workWhile(page, () => strokePad(page));
  const session = await page.context().newCDPSession(page);
  const garbageKb = (await garbageWhile(session, () => strokePad(page))) / work.length;

  await page.close();
  const allowedMs = await budgetMs(browser, budget.workMs);
  const allowedLongestMs = await budgetMs(browser, budget.longestMs);
  await close();

  const workMs = work.reduce((sum, ms) => sum + ms, 0) / work.length;
  const longestMs = Math.max(...work);
  const isPassed =
    workMs < allowedMs && garbageKb < budget.garbageKb && longestMs <= allowedLongestMs;
  console.log(
    `sweep with a moving finger: ${workMs.toFixed(1)} ms of work (under ${allowedMs}) and ` +
      `${garbageKb.toFixed(0)} KB of garbage (under ${budget.garbageKb}) per frame, ` +
      `longest frame ${longestMs.toFixed(0)} ms (at most ${allowedLongestMs}): ${verdict(isPassed)}`,
  );
}

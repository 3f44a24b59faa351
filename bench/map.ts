import type { Browser, Page } from '@playwright/test';
import { webBuild } from '../scripts/webBuild.ts';
import { type FrameWork, prepareToLead, workWhileDragged } from './frameByFrame.ts';
import { median } from './median.ts';
import { openBench } from './openBench.ts';
import { budgetMs } from './start.ts';
import { verdict } from './verdict.ts';

const budget = { ratio: 1.15, longestMs: 50 };
/** Wide enough for 300 points that do not merge into clusters. */
const viewport = { width: 540, height: 900 };
/**
 * Without a graphics card, painting pixels would take most of the time, and is not what this
 * measures.
 */
const deviceScaleFactor = 0.25;
const settleMs = 6000;
const rounds = 7;
const framesInRound = 60;

async function open(browser: Browser, url: string): Promise<Page> {
  const page = await browser.newPage({ viewport, deviceScaleFactor });
  await prepareToLead(page);
  await page.goto(url);
  await page.locator('canvas').waitFor();
  await page.waitForTimeout(settleMs);
  return page;
}

/**
 * Drags the map while it shows 300 moving points. Compares it with the same data in plain MapLibre
 * GL.
 */
export async function benchMap(): Promise<void> {
  const settings = { ROUTES_ROOT: './bench/mapApp', API_URL: '', WEB_MAP_TAB: 'map' };
  const webDir = await webBuild('map', settings);
  const { browser, url, close } = await openBench({ webDir, dev: false });
  const pages = [await open(browser, url), await open(browser, `${url}/bare`)];
  const work: FrameWork[][] = [];
  for (let round = 0; round <= rounds; round += 1) {
    const pair: FrameWork[] = [];
    for (const page of pages) pair.push(await workWhileDragged(browser, page, framesInRound));
    // Skip the first round, in which the browser still compiles code and the map tiles load.
    if (round > 0) work.push(pair);
  }
  const longestMs = await budgetMs(browser, budget.longestMs);
  await close();

  const mean = (of: 0 | 1) => median(work.map((pair) => pair[of]!.meanMs));
  const longest = median(work.map(([ours]) => ours!.longestMs));
  const ratio = median(work.map(([ours, bare]) => ours!.meanMs / bare!.meanMs));
  const isPassed = ratio <= budget.ratio && longest <= longestMs;
  console.log(
    `dragged map with 300 animated points: ${mean(0).toFixed(1)} ms of work per frame, plain MapLibre GL ` +
      `with the same data, layers and animations: ${mean(1).toFixed(1)} ms, ratio ` +
      `${ratio.toFixed(2)} (at most ${budget.ratio}); longest frame ${longest.toFixed(0)} ms ` +
      `(at most ${longestMs}): ${verdict(isPassed)}`,
  );
}

import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, chromium, type Page } from '@playwright/test';
import { browserArgs, browserPath } from '../scripts/browser.ts';
import { webBuild } from '../scripts/webBuild.ts';
import { startServer } from '../server/main.ts';

const yardstick = { workMs: 8, longestMs: 50 };
const viewport = { width: 412, height: 892 };
/** Turns of the wheel until no points merge any more, and all of them still are in view. */
const zoomTurns = 8;
const warmUpMs = 5000;
const panMs = 6000;

type TraceEvent = { name: string; ph: string; pid: number; tid: number; ts: number; tdur?: number };
type Frames = { count: number; workMs: number; longestMs: number };

/** Drags the map to and fro, as a finger does. */
async function pan(page: Page, forMs: number): Promise<void> {
  const { width, height } = viewport;
  const end = performance.now() + forMs;
  while (performance.now() < end) {
    await page.mouse.move(width * 0.7, height * 0.6);
    await page.mouse.down();
    await page.mouse.move(width * 0.3, height * 0.4, { steps: 30 });
    await page.mouse.move(width * 0.7, height * 0.6, { steps: 30 });
    await page.mouse.up();
  }
}

/**
 * What the page's main thread did between one frame and the next, in its own time: other programs on
 * the machine, and a graphics card that is only pretended, do not count.
 */
function framesOf(events: readonly TraceEvent[]): Frames {
  const beats = events.filter(({ name }) => name === 'FireAnimationFrame');
  const page = beats[0];
  if (!page) throw new Error('The map drew no frame');
  const starts = beats.map(({ ts }) => ts).sort((a, b) => a - b);
  const work = starts.map(() => 0);
  const tasks = events
    .filter(({ name, pid, tid }) => name === 'RunTask' && pid === page.pid && tid === page.tid)
    .sort((a, b) => a.ts - b.ts);
  let frame = 0;
  for (const { ts, tdur = 0 } of tasks) {
    while (frame + 1 < starts.length && (starts[frame + 1] as number) <= ts) frame += 1;
    work[frame] = (work[frame] ?? 0) + tdur / 1000;
  }
  const sum = work.reduce((total, ms) => total + ms, 0);
  return { count: work.length, workMs: sum / work.length, longestMs: Math.max(...work) };
}

async function measure(browser: Browser, url: string): Promise<Frames> {
  const page = await browser.newPage({ viewport });
  await page.goto(url);
  await page.locator('canvas').waitFor();
  await page.waitForTimeout(warmUpMs);
  await page.mouse.move(viewport.width / 2, viewport.height / 2);
  for (let turn = 0; turn < zoomTurns; turn += 1) {
    await page.mouse.wheel(0, -120);
    await page.waitForTimeout(100);
  }
  await page.waitForTimeout(1000);
  // The map's own frames are not all asked for by the page; these are, one for each of the screen's.
  await page.evaluate(() => {
    const beat = () => requestAnimationFrame(beat);
    beat();
  });
  const categories = ['devtools.timeline', 'disabled-by-default-devtools.timeline'];
  await browser.startTracing(page, { categories });
  await pan(page, panMs);
  const trace = JSON.parse((await browser.stopTracing()).toString());
  await page.close();
  return framesOf(trace.traceEvents);
}

/** 300 points in one view, all moving, while the map is dragged; beside the same in bare MapLibre GL. */
export async function benchMap(): Promise<void> {
  const dataDir = await mkdtemp(join(tmpdir(), 'bench-'));
  const settings = { ROUTES_ROOT: './bench/mapApp', API_URL: '', WEB_MAP_TAB: 'map' };
  const webDir = await webBuild('map', settings);
  const server = await startServer({ port: 0, dataDir, webDir, dev: false });
  const browser = await chromium.launch({ executablePath: await browserPath(), args: browserArgs });
  const ours = await measure(browser, server.url);
  const bare = await measure(browser, `${server.url}/bare`);
  await browser.close();
  await server.close();
  await rm(dataDir, { recursive: true, force: true });

  const kept = ours.workMs < yardstick.workMs && ours.longestMs <= yardstick.longestMs;
  const told = ({ workMs, longestMs }: Frames) =>
    `${workMs.toFixed(1)} ms of work a frame, ${longestMs.toFixed(0)} ms at most`;
  console.log(
    `300 points, everything moving: ${told(ours)} (under ${yardstick.workMs} and ` +
      `${yardstick.longestMs}): ${kept ? 'kept' : 'MISSED'}; bare MapLibre GL: ${told(bare)}`,
  );
}

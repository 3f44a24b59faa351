import type { Browser, Page } from '@playwright/test';

type TraceEvent = {
  name: string;
  pid: number;
  tid: number;
  ts: number;
  dur?: number;
  tdur?: number;
  args?: { name?: string; data?: { message?: string } };
};

/** CPU time in milliseconds. It excludes other programs on the machine. */
type Work = {
  /** The page's own, from each `console.timeStamp('mark')` to the next one or the end. */
  parts: number[];
  /** Their sum, including the page's workers. */
  totalMs: number;
};

/** The work of the page that sets marks while `play` runs. */
export async function workFromMarks(browser: Browser, play: () => Promise<unknown>): Promise<Work> {
  const categories = ['devtools.timeline', 'disabled-by-default-devtools.timeline', '__metadata'];
  await browser.startTracing(undefined, { categories });
  await play();
  const trace = await browser.stopTracing();
  const events: TraceEvent[] = JSON.parse(trace.toString()).traceEvents;

  const marks = events.filter(({ args }) => args?.data?.message === 'mark');
  const page = marks[0];
  if (!page) throw new Error('The trace contains no marks');
  const workers = events.filter(
    ({ name, pid, args }) =>
      name === 'thread_name' && pid === page.pid && args?.name?.includes('Worker'),
  );
  const threads = new Set([page, ...workers].map(({ tid }) => tid));
  const starts = marks.map(({ ts }) => ts).sort((a, b) => a - b);
  const parts = starts.map(() => 0);
  let totalMs = 0;
  for (const { name, pid, tid, ts, dur = 0, tdur = 0 } of events) {
    if (name !== 'RunTask' || pid !== page.pid || !threads.has(tid)) continue;
    const part = starts.findLastIndex((start) => start <= ts);
    if (part < 0) continue;
    // On virtual machines, the CPU clock sometimes jumps by 10 ms. A task's CPU time cannot exceed
    // its duration.
    const ms = Math.min(tdur, dur) / 1000;
    totalMs += ms;
    if (tid === page.tid) parts[part]! += ms;
  }
  return { parts, totalMs };
}

/** The page's CPU time for each frame, in milliseconds. */
export async function workWhile(page: Page, play: () => Promise<unknown>): Promise<number[]> {
  await page.evaluate(() => {
    const beat = () => {
      console.timeStamp('mark');
      requestAnimationFrame(beat);
    };
    beat();
  });
  return (await workFromMarks(page.context().browser()!, play)).parts;
}

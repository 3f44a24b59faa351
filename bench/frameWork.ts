import type { Page } from '@playwright/test';

type TraceEvent = {
  name: string;
  pid: number;
  tid: number;
  ts: number;
  dur?: number;
  tdur?: number;
  args?: { data?: { message?: string } };
};

/**
 * The page's CPU time for each frame, in milliseconds. It excludes other programs on the machine.
 */
export async function workWhile(page: Page, play: () => Promise<void>): Promise<number[]> {
  const browser = page.context().browser();
  await page.evaluate(() => {
    const beat = () => {
      console.timeStamp('frame');
      requestAnimationFrame(beat);
    };
    beat();
  });
  await browser?.startTracing(page, {
    categories: ['devtools.timeline', 'disabled-by-default-devtools.timeline'],
  });
  await play();
  const trace = await browser?.stopTracing();
  const events: TraceEvent[] = JSON.parse(String(trace)).traceEvents;
  const beats = events.filter(({ args }) => args?.data?.message === 'frame');
  const starts = beats.map(({ ts }) => ts).sort((a, b) => a - b);
  const work = starts.map(() => 0);
  for (const { name, pid, tid, ts, dur = 0, tdur = 0 } of events) {
    if (name !== 'RunTask' || pid !== beats[0]?.pid || tid !== beats[0]?.tid) continue;
    const frame = starts.findLastIndex((start) => start <= ts);
    // On virtual machines, the CPU clock sometimes jumps by 10 ms. A task's CPU time cannot exceed
    // its duration.
    if (frame >= 0) work[frame] = (work[frame] ?? 0) + Math.min(tdur, dur) / 1000;
  }
  return work;
}

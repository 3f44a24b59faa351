import type { Browser, Page } from '@playwright/test';

type Led = Window & { lead(frames: number): Promise<void> };

/**
 * Runs in the page before its own code. Until `lead` is called, time goes by as ever. Then it goes on
 * by a sixtieth of a second for every frame that the browser paints, however long that takes, while a
 * finger drags the page to and fro. So two pages go through the same motion, frame by frame, on a
 * machine that is busy with other things too.
 */
function takeTime(): void {
  const frameMs = 1000 / 60;
  const framesAcross = 30;
  type Task = { id: number; at: number; run: () => void };
  const [nextFrame, startTimer] = [window.requestAnimationFrame, window.setTimeout];
  const [dropFrame, dropTimer] = [window.cancelAnimationFrame, window.clearTimeout];
  const clock = performance.now.bind(performance);
  const startedAt = Date.now() - clock();
  let now: number | null = null;
  let lastId = 1e9;
  let tasks: Task[] = [];
  const later = (ms: number, run: () => void) => {
    lastId += 1;
    tasks.push({ id: lastId, at: (now ?? 0) + ms, run });
    return lastId;
  };
  const drop = (id: number | undefined) => {
    tasks = tasks.filter((task) => task.id !== id);
  };

  performance.now = () => now ?? clock();
  Date.now = () => Math.floor(startedAt + performance.now());
  Object.assign(window, {
    requestAnimationFrame: (draw: FrameRequestCallback) =>
      now === null ? nextFrame(draw) : later(0, () => draw(now as number)),
    cancelAnimationFrame: (id: number) => {
      drop(id);
      dropFrame(id);
    },
    setTimeout: (run: () => void, ms = 0, ...values: []) =>
      now === null || ms === 0 ? startTimer(run, ms, ...values) : later(ms, () => run(...values)),
    clearTimeout: (id: number) => {
      drop(id);
      dropTimer(id);
    },
  });

  const touch = (kind: string, turn: number) => {
    const share = turn < framesAcross ? turn / framesAcross : 2 - turn / framesAcross;
    const clientX = window.innerWidth * (0.7 - 0.4 * share);
    const clientY = window.innerHeight * (0.6 - 0.2 * share);
    const at = { clientX, clientY, button: 0, buttons: kind === 'mouseup' ? 0 : 1, bubbles: true };
    document.querySelector('canvas')?.dispatchEvent(new MouseEvent(kind, at));
  };
  const lead = async (frames: number) => {
    now ??= clock();
    touch('mousedown', 0);
    for (let frame = 0; frame < frames; frame += 1) {
      await new Promise((painted) => nextFrame(() => startTimer(painted)));
      console.timeStamp('frame');
      touch('mousemove', frame % (2 * framesAcross));
      now += frameMs;
      const due = tasks.filter(({ at }) => at <= (now as number));
      for (const { id } of due) drop(id);
      for (const { run } of due) run();
    }
    touch('mouseup', 0);
  };
  Object.assign(window, { lead });
}

type TraceEvent = {
  name: string;
  pid: number;
  tid: number;
  ts: number;
  tdur?: number;
  args?: { name?: string; data?: { message?: string } };
};

/** Work for one frame, in milliseconds of a processor: other programs on the machine do not count. */
export type FrameWork = {
  /** Of the page and its workers, on average. */
  meanMs: number;
  /** Of the page alone, in the frame with most of it. */
  longestMs: number;
};

function workOf(events: readonly TraceEvent[]): FrameWork {
  const marks = events.filter(({ args }) => args?.data?.message === 'frame');
  const page = marks[0];
  if (!page) throw new Error('The page was led through no frame');
  const starts = marks.map(({ ts }) => ts).sort((a, b) => a - b);
  const workers = events.filter(({ name, args, pid }) => {
    return name === 'thread_name' && pid === page.pid && args?.name?.includes('Worker');
  });
  const threads = new Set([page.tid, ...workers.map(({ tid }) => tid)]);
  const tasks = events
    .filter(({ name, pid, tid }) => name === 'RunTask' && pid === page.pid && threads.has(tid))
    .filter(({ ts }) => ts >= starts[0]!)
    .sort((a, b) => a.ts - b.ts);
  const onPage = starts.map(() => 0);
  let [frame, sum] = [0, 0];
  for (const { tid, ts, tdur = 0 } of tasks) {
    while (frame + 1 < starts.length && starts[frame + 1]! <= ts) frame += 1;
    sum += tdur / 1000;
    if (tid === page.tid) onPage[frame] = onPage[frame]! + tdur / 1000;
  }
  return { meanMs: sum / starts.length, longestMs: Math.max(...onPage) };
}

/** Must come before the page is opened. */
export const prepareToLead = (page: Page) => page.addInitScript(takeTime);

/** Drags the page through so many frames, and tells what it had to do for them. */
export async function workWhileDragged(
  browser: Browser,
  page: Page,
  frames: number,
): Promise<FrameWork> {
  await page.bringToFront();
  const categories = ['devtools.timeline', 'disabled-by-default-devtools.timeline', '__metadata'];
  await browser.startTracing(page, { categories });
  await page.evaluate((count) => (window as never as Led).lead(count), frames);
  const trace = JSON.parse((await browser.stopTracing()).toString());
  return workOf(trace.traceEvents);
}

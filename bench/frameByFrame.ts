import type { Browser, Page } from '@playwright/test';
import { workFromMarks } from './frameWork.ts';

type Led = Window & { lead(frames: number): Promise<void> };

/**
 * Runs in the page before its own code. After `lead` is called, each painted frame advances the
 * page's clock by a sixtieth of a second, while a mouse drags the page back and forth. So two pages
 * make the same movements, frame by frame, even on a busy machine.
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
      console.timeStamp('mark');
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

/** CPU time for one frame, in milliseconds. It excludes other programs on the machine. */
export type FrameWork = {
  /** Average, including the page's workers. */
  meanMs: number;
  /** The longest frame, without workers. */
  longestMs: number;
};

/** Call this before opening the page. */
export const prepareToLead = (page: Page) => page.addInitScript(takeTime);

/** Drags the page for this many frames. Returns the work that they took. */
export async function workWhileDragged(
  browser: Browser,
  page: Page,
  frames: number,
): Promise<FrameWork> {
  await page.bringToFront();
  const { parts, totalMs } = await workFromMarks(browser, () =>
    page.evaluate((count) => (window as never as Led).lead(count), frames),
  );
  return { meanMs: totalMs / parts.length, longestMs: Math.max(...parts) };
}

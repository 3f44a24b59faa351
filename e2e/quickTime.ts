declare global {
  /** The page's own time, which the tests move on. */
  var quickTime: {
    /** Whatever is shown now begins. */
    begin: () => void;
    /** Waits until the page stands still, and looks different; false when nothing more comes. */
    toNextLook: () => Promise<boolean>;
    /** How many pictures there have been since it began. */
    looks: number;
  };
}

/**
 * Runs in a page before the app. Nobody waits there for time to pass: as soon as nothing is drawn, measured
 * or fitted any more, it is the time of whatever comes next. So each picture that a player gets to see can be
 * looked at, also those that only follow after seconds.
 */
export function quickenTime(): void {
  /** What comes this soon after a change belongs to the same picture. */
  const onePictureMs = 300;
  /** How long a page is followed after it was opened. */
  const followedMs = 6000;
  const quietFrames = 2;

  const { setTimeout: wait, requestAnimationFrame: nextFrame, performance } = window;
  const realNow = performance.now.bind(performance);
  const startedAt = Date.now();
  let ahead = 0;
  const now = () => realNow() + ahead;
  performance.now = now;
  Date.now = () => Math.round(startedAt + now());

  type Timer = { due: number; run: () => void; everyMs: number | null };
  const timers = new Map<number, Timer>();
  let count = 0;
  const next = () => {
    let first: [number, Timer] | undefined;
    for (const entry of timers) if (!first || entry[1].due < first[1].due) first = entry;
    return first;
  };
  const { port1, port2 } = new MessageChannel();
  /** Lets everything else happen that a timer has set off. */
  const turn = () =>
    new Promise<void>((resolve) => {
      port1.addEventListener('message', () => resolve(), { once: true });
      port2.postMessage(null);
    });
  port1.start();
  const runDue = async () => {
    for (let first = next(); first && first[1].due <= now(); first = next()) {
      const [id, timer] = first;
      if (timer.everyMs === null) timers.delete(id);
      else timer.due = now() + Math.max(1, timer.everyMs);
      timer.run();
      await turn();
    }
  };
  const add = (run: unknown, ms = 0, rest: unknown[], everyMs: number | null) => {
    if (typeof run !== 'function') throw new TypeError('Only functions can wait');
    count += 1;
    timers.set(count, { due: now() + Number(ms), run: () => run(...rest), everyMs });
    wait(runDue, ms);
    return count;
  };
  const remove = (id?: number) => void timers.delete(Number(id));
  Object.assign(window, {
    setTimeout: (run: unknown, ms?: number, ...rest: unknown[]) => add(run, ms, rest, null),
    setInterval: (run: unknown, ms?: number, ...rest: unknown[]) => add(run, ms, rest, ms ?? 0),
    clearTimeout: remove,
    clearInterval: remove,
    requestAnimationFrame: (run: FrameRequestCallback) =>
      nextFrame(() => {
        moves += 1;
        run(now());
      }),
  });

  /** Frames in which something has moved since the last look at it. */
  let moves = 0;
  let changes = 0;
  new MutationObserver((records) => {
    changes += records.length;
  }).observe(document, {
    subtree: true,
    childList: true,
    attributes: true,
    characterData: true,
  });

  /** The next one has been drawn, and all work that it has set off is done. */
  const frame = () =>
    new Promise<void>((resolve) => nextFrame(() => requestIdleCallback(() => resolve())));
  const skip = (ms: number) => {
    ahead += ms;
    return runDue();
  };
  const stand = async () => {
    const latest = realNow() + 20_000;
    for (let quiet = 0; quiet < quietFrames; ) {
      if (realNow() > latest) throw new Error('The page never comes to rest');
      const before = changes;
      moves = 0;
      await frame();
      for (const animation of document.getAnimations()) {
        const { iterations } = animation.effect?.getTiming() ?? {};
        if (iterations !== Number.POSITIVE_INFINITY) animation.finish();
      }
      const soon = (next()?.[1].due ?? Number.POSITIVE_INFINITY) - now();
      quiet = changes === before ? quiet + 1 : 0;
      if (moves > 0) await skip(50);
      else if (quiet > 0 && soon < onePictureMs) {
        await skip(Math.max(0, soon));
        quiet = 0;
      }
    }
  };

  let endsAt = 0;
  let looked = -1;
  globalThis.quickTime = {
    looks: 0,
    begin: () => {
      endsAt = now() + followedMs;
      looked = -1;
      quickTime.looks = 0;
    },
    toNextLook: async () => {
      await stand();
      while (changes === looked) {
        const soon = next()?.[1].due ?? Number.POSITIVE_INFINITY;
        if (soon > endsAt) return false;
        await skip(Math.max(0, soon - now()));
        await stand();
      }
      looked = changes;
      quickTime.looks += 1;
      return true;
    },
  };
}

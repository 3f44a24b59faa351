declare global {
  /** Controls the page's clock and timers. */
  var fastForward: {
    /** Starts to count the page's states, for a new case. */
    begin: () => void;
    /** Waits until the page is idle and has changed. Returns false if nothing more will change. */
    toNextState: () => Promise<boolean>;
    /** Number of different states since `begin`. */
    states: number;
  };
}

/**
 * Runs in the page before the app, and replaces its clocks and timers. Whenever the page is idle,
 * time jumps to the next timer, so tests see every state without waiting.
 */
export function fastForwardTime(): void {
  /** Changes within this time belong to the same state. */
  const oneStateMs = 300;
  /** How long a case is followed, in the page's own time. */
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
  /** Waits until the promises and events that a timer has caused are handled. */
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
    if (typeof run !== 'function') throw new TypeError('A timer needs a function');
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

  /** Animation frames of the app since the last check. */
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

  /** Waits until the next frame is rendered and the browser is idle. */
  const frame = () =>
    new Promise<void>((resolve) => nextFrame(() => requestIdleCallback(() => resolve())));
  const skip = (ms: number) => {
    ahead += ms;
    return runDue();
  };
  const stand = async () => {
    const latest = realNow() + 20_000;
    for (let quiet = 0; quiet < quietFrames; ) {
      if (realNow() > latest) throw new Error('The page is never idle');
      const before = changes;
      moves = 0;
      await frame();
      for (const animation of document.getAnimations()) {
        const { iterations } = animation.effect?.getTiming() ?? {};
        if (iterations !== Number.POSITIVE_INFINITY) animation.finish();
      }
      const soon = (next()?.[1].due ?? Number.POSITIVE_INFINITY) - now();
      quiet = changes === before && moves === 0 ? quiet + 1 : 0;
      if (moves > 0) await skip(50);
      else if (quiet > 0 && soon < oneStateMs) {
        await skip(Math.max(0, soon));
        quiet = 0;
      }
    }
  };

  let endsAt = 0;
  let checked = -1;
  globalThis.fastForward = {
    states: 0,
    begin: () => {
      endsAt = now() + followedMs;
      checked = -1;
      fastForward.states = 0;
    },
    toNextState: async () => {
      await stand();
      while (changes === checked) {
        const soon = next()?.[1].due ?? Number.POSITIVE_INFINITY;
        if (soon > endsAt) return false;
        await skip(Math.max(0, soon - now()));
        await stand();
      }
      checked = changes;
      fastForward.states += 1;
      return true;
    },
  };
}

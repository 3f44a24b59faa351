/** Smaller differences between the two clocks are rounding. */
const leapMs = 500;

const read = () => ({ date: Date.now(), ran: performance.now() });
let last = read();
let time = last.date;

/**
 * Monotonic clock for every duration within a session of the app. It starts at the device clock's
 * time and never runs backwards. Unlike `performance.now()` on Android, it includes the time that
 * the phone sleeps.
 */
export function monotonicNow(): number {
  const now = read();
  const ran = Math.max(0, now.ran - last.ran);
  const byDate = now.date - last.date;
  // The phone was asleep, or the device clock was set forward. Adding the difference can only
  // shorten a wait.
  time += byDate - ran > leapMs ? byDate : ran;
  last = now;
  return time;
}

/**
 * How far the device clock is ahead of the monotonic clock. Decreases only if the device clock is
 * set back.
 */
export const dateLeadMs = (): number => Date.now() - monotonicNow();

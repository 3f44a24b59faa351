/** Two clocks never agree to the millisecond. */
const leapMs = 500;

const read = () => ({ date: Date.now(), ran: performance.now() });
let last = read();
let time = last.date;

/**
 * The clock for every span of time within a run, from a double press to a wait of minutes. It begins with the
 * phone's date and from there on only runs forward, whatever is done to the date; also while the phone sleeps,
 * when Android's own running clock stands still.
 */
export function steadyNow(): number {
  const now = read();
  const ran = Math.max(0, now.ran - last.ran);
  const byDate = now.date - last.date;
  // Asleep, or the date was set forward: either way nothing waits longer for it.
  time += byDate - ran > leapMs ? byDate : ran;
  last = now;
  return time;
}

/** By how much the phone's date is ahead of that clock. It gets less only when the date is set back. */
export const dateLeadMs = (): number => Date.now() - steadyNow();

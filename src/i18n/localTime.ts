const freshMs = 60_000;

let latest = { readAt: Number.NEGATIVE_INFINITY, offset: 0, name: '', aheadMs: 0 };

/** The phone's time zone, and how far its clock is ahead of the one that `Date` shows. */
function zone() {
  const now = new Date();
  const readAt = now.getTime();
  const offset = now.getTimezoneOffset();
  // Hermes can notice the new time zone at any moment. `offset` changes then, and `aheadMs` with it.
  if (offset === latest.offset && Math.abs(readAt - latest.readAt) < freshMs) return latest;
  const shown = readAt - offset * 60_000;
  // In Swedish: "2026-03-09 18:04:05".
  const real = Date.parse(`${now.toLocaleString('sv-SE').replace(' ', 'T')}Z`);
  const aheadMs = Math.round((real - shown) / 60_000) * 60_000 || 0;
  latest = { readAt, offset, name: Intl.DateTimeFormat().resolvedOptions().timeZone, aheadMs };
  return latest;
}

/** The phone's current time zone, such as "Europe/London". */
export const timeZoneName = (): string => zone().name;

/**
 * How much to add to a timestamp so that `getHours()` and the like match the phone's clock. Not 0
 * after a journey: Hermes can keep the earlier time zone for days.
 */
export const localTimeAheadMs = (): number => zone().aheadMs;

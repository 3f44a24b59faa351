/** Date and hour in the player's time zone. */
export type LocalMoment = { day: string; month: number; weekday: number; hour: number };

export const isTimezone = (name: string): boolean => {
  try {
    new Intl.DateTimeFormat('en', { timeZone: name });
    return true;
  } catch {
    return false;
  }
};

export function localMoment(at: Date, timezone: string): LocalMoment {
  const parts = new Intl.DateTimeFormat('en-CA', {
    timeZone: timezone,
    year: 'numeric',
    month: '2-digit',
    day: '2-digit',
    hour: '2-digit',
    hourCycle: 'h23',
  }).formatToParts(at);
  const part = (type: string) => parts.find((item) => item.type === type)?.value ?? '';
  return momentOn(`${part('year')}-${part('month')}-${part('day')}`, Number(part('hour')));
}

/** The month in the player's time zone, such as "2026-10". */
export const monthThere = (at: string, timezone: string): string =>
  localMoment(new Date(at), timezone).day.slice(0, 7);

/** The date on which the current or last night began. */
export const nightOf = ({ day, hour }: LocalMoment): string =>
  hour < 12 ? new Date(Date.parse(day) - 24 * 3600 * 1000).toISOString().slice(0, 10) : day;

export const momentOn = (day: string, hour: number): LocalMoment => ({
  day,
  month: Number(day.slice(5, 7)),
  weekday: new Date(`${day}T00:00:00Z`).getUTCDay(),
  hour,
});

import { asObject } from '@/contract/asObject';

/** Whether the player has decided about the walk call, and how often they postponed it. */
export type WalkCallAsk = {
  notNow: number;
  /** Milliseconds since 1970. */
  lastNotNowAt: number | null;
  settled: boolean;
};

export const WALK_CALL_ASK_EMPTY: WalkCallAsk = { notNow: 0, lastNotNowAt: null, settled: false };

const numberOr = <Other>(value: unknown, other: Other) =>
  typeof value === 'number' && Number.isFinite(value) ? value : other;

/** Invalid text counts as decided, so that the player is not asked twice. */
export function parseWalkCallAsk(text: string | null): WalkCallAsk {
  if (!text) return WALK_CALL_ASK_EMPTY;
  try {
    const stored: unknown = JSON.parse(text);
    if (typeof stored !== 'object' || stored === null) throw new Error('no record');
    const { notNow, lastNotNowAt, settled } = asObject(stored);
    return {
      notNow: Math.max(0, numberOr(notNow, 0)),
      lastNotNowAt: numberOr(lastNotNowAt, null),
      settled: settled === true,
    };
  } catch {
    return { ...WALK_CALL_ASK_EMPTY, settled: true };
  }
}

export const serializeWalkCallAsk = (ask: WalkCallAsk): string => JSON.stringify(ask);

export const noteWalkCallNotNow = (ask: WalkCallAsk, at: number): WalkCallAsk => ({
  ...ask,
  notNow: ask.notNow + 1,
  lastNotNowAt: at,
});

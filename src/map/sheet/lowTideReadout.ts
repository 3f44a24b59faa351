import type { LowTide } from '@/contract/mapPoints';
import { formatNumber } from '@/i18n/formatNumber';
import { localTimeAheadMs } from '@/i18n/localTime';
import { type KnownMessage, paramText, translateLogMessage } from '@/i18n/logMessage';
import type { KeySuffix, TextKey } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';

/** A text that is translated only when it is shown. Parameters may be such texts too. */
type ReadoutText = KnownMessage;

export type LowTideReadout =
  | { sentence: ReadoutText }
  | { labelKey: 'pointRefresh.lowTide.reading.label'; readout: ReadoutText | null };

/** A part of a sentence. Parts with `measured` are the inserted values. */
type ReadoutSegment = { text: string; measured: boolean };

const halfHour = 30;

export function valueText(
  key: TextKey,
  value: number | null | undefined,
  lang: string,
  digits = 0,
): ReadoutText | null {
  if (value == null || !Number.isFinite(value)) return null;
  return { key, params: { value: formatNumber(value, lang, digits) } };
}

function momentOf(iso: string | null | undefined): Date | null {
  const moment = new Date(iso ?? Number.NaN);
  return Number.isNaN(moment.getTime()) ? null : moment;
}

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** The local time of day of a timestamp; null if it is on another day. */
export function hourText(iso: string | null | undefined, nowMs: number): string | null {
  const aheadMs = localTimeAheadMs();
  const moment = new Date(Date.parse(iso ?? '') + aheadMs);
  if (moment.toDateString() !== new Date(nowMs + aheadMs).toDateString()) return null;
  return `${twoDigits(moment.getHours())}:${twoDigits(moment.getMinutes())}`;
}

export function halfHourIso(iso: string | null | undefined): string | null {
  const moment = momentOf(iso);
  if (!moment) return null;
  const minutes =
    moment.getMinutes() + moment.getSeconds() / 60 + moment.getMilliseconds() / 60_000;
  moment.setMinutes(Math.round(minutes / halfHour) * halfHour, 0, 0);
  return moment.toISOString();
}

export function lowTideReadout(
  tide: LowTide | null | undefined,
  depleted: boolean,
  lang: string,
  nowMs: number,
): LowTideReadout | null {
  if (!tide) return null;
  if (depleted) return { sentence: { key: 'pointRefresh.lowTide.depletedCaption' } };
  const drop = valueText('pointRefresh.unit.meters', tide.dropM, lang, 1);
  const { openNow, readingPending } = tide;
  const time = hourText(openNow ? halfHourIso(tide.lowWaterAt) : tide.turnAt, nowMs);
  const said = (
    name: KeySuffix<'pointRefresh.lowTide.reading'>,
    params: ReadoutText['params'],
  ): LowTideReadout => ({
    sentence: { key: `pointRefresh.lowTide.reading.${name}`, params },
  });
  if (openNow && readingPending && drop && time) return said('open', { drop, time });
  if (!openNow && time) return said(readingPending ? 'waiting' : 'taken', { time });
  return { labelKey: 'pointRefresh.lowTide.reading.label', readout: drop };
}

export function refreshText(t: Translate, text: ReadoutText): string {
  return translateLogMessage(t, text);
}

/**
 * Marks both ends of a value during translation, because its position in the sentence depends on
 * the language.
 */
const mark = '\0';

export function readoutSegments(t: Translate, { key, params = {} }: ReadoutText): ReadoutSegment[] {
  const marked = Object.entries(params).map(([name, value]) => [
    name,
    mark + paramText(t, value) + mark,
  ]);
  return t(key, Object.fromEntries(marked))
    .split(mark)
    .map((text, index) => ({ text, measured: index % 2 === 1 }))
    .filter(({ text }) => text !== '');
}

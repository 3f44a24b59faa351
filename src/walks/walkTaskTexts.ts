import { isKnownCode } from '@/contract/unknownCode';
import type { WalkTask, WalkTaskKind } from '@/contract/walks';
import { clamp01 } from '@/foundation/clamp01';
import { formatNumber } from '@/i18n/formatNumber';
import { formatNumberDown } from '@/i18n/formatNumberDown';
import type { Translate } from '@/i18n/translate';

/** Points are whole numbers; kilometres have at most one decimal. */
export function walkTaskAmount(value: number, unit: WalkTask['unit'], lang: string): string {
  return unit === 'points' ? String(Math.round(value)) : formatNumber(value, lang, 0, 1);
}

/** As `walkTaskAmount`, for the progress so far. */
export const walkTaskReached = (value: number, unit: WalkTask['unit'], lang: string): string =>
  unit === 'points' ? String(Math.floor(value)) : formatNumberDown(value, lang, 0, 1);

/** The progress of the task, such as "2/3". */
export function walkTaskCounter(
  { unit, target, progress }: Pick<WalkTask, 'unit' | 'target' | 'progress'>,
  lang: string,
): string {
  return `${walkTaskReached(progress, unit, lang)}/${walkTaskAmount(target, unit, lang)}`;
}

/** The progress of the task, from 0 to 1. */
export function walkTaskFraction({ done, progress, target }: WalkTask): number {
  return done ? 1 : clamp01(progress / target);
}

const icons = {
  scan: 'scan-circle-outline',
  scanNew: 'sparkles-outline',
  walk: 'footsteps',
  weather: 'water',
} as const satisfies Record<WalkTaskKind, string>;

/** Null for a kind of task that this app version does not know. */
export function walkTaskIcon({ kind, reason }: Pick<WalkTask, 'kind' | 'reason'>) {
  if (!isKnownCode(kind, icons)) return null;
  return kind === 'weather' && reason === 'frost' ? 'snow' : icons[kind];
}

/**
 * The text of the task: "short" beside its counter, "summary" once it is done. An unknown kind is
 * called "Walk task".
 */
export function walkTaskWords(
  t: Translate,
  { kind, target }: Pick<WalkTask, 'kind' | 'target'>,
  lang: string,
  length: 'kind' | 'short' | 'summary' = 'kind',
): string {
  if (!isKnownCode(kind, icons)) return t('walkTask.title');
  const amount = kind === 'walk' ? { km: walkTaskAmount(target, 'km', lang) } : { count: target };
  return t(`walkTask.${length}.${kind}`, amount);
}

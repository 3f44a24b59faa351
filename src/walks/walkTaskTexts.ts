import type { WalkTask } from '@/contract/walks';
import { clamp01 } from '@/foundation/clamp01';
import { reachedNumber } from '@/i18n/reachedNumber';
import type { Translate } from '@/i18n/translate';
import { writtenNumber } from '@/i18n/writtenNumber';

/** Points are whole; kilometres have a decimal where there is one. */
export function walkTaskAmount(value: number, unit: WalkTask['unit'], lang: string): string {
  return unit === 'points' ? String(Math.round(value)) : writtenNumber(value, lang, 0, 1);
}

/** The same for what is done so far. */
export const walkTaskReached = (value: number, unit: WalkTask['unit'], lang: string): string =>
  unit === 'points' ? String(Math.floor(value)) : reachedNumber(value, lang, 0, 1);

/** How far the task is, such as "2/3". */
export function walkTaskCounter(
  { unit, target, progress }: Pick<WalkTask, 'unit' | 'target' | 'progress'>,
  lang: string,
): string {
  return `${walkTaskReached(progress, unit, lang)}/${walkTaskAmount(target, unit, lang)}`;
}

/** The share of the task that is done. */
export function walkTaskFraction({ done, progress, target }: WalkTask): number {
  return done ? 1 : clamp01(progress / target);
}

export function walkTaskSentence(
  { kind, target }: Pick<WalkTask, 'kind' | 'target'>,
  lang: string,
): { key: string; opts: { km: string } | { count: number } } {
  const opts = kind === 'walk' ? { km: walkTaskAmount(target, 'km', lang) } : { count: target };
  return { key: `walkTask.kind.${kind}`, opts };
}

/** The task in words; one of a kind that this version does not know is a walk task. */
export function walkTaskWords(t: Translate, task: WalkTask, lang: string): string {
  const { key, opts } = walkTaskSentence(task, lang);
  return t(key, { ...opts, defaultValue: t('walkTask.title') });
}

/** Null for a kind of task that this version does not know. */
export function walkTaskIcon({ kind, reason }: Pick<WalkTask, 'kind' | 'reason'>) {
  switch (kind) {
    case 'scan':
      return 'scan-circle-outline';
    case 'scanNew':
      return 'sparkles-outline';
    case 'walk':
      return 'footsteps';
    case 'weather':
      return reason === 'frost' ? 'snow' : 'water';
    default:
      return null;
  }
}

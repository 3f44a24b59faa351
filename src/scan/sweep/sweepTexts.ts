import type { AgeSegment } from '@/cards/eras';
import { rockLabelKey } from '@/cards/rockCatalogue';
import type { KeySuffix } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';
import { driftParams, sweepDriftLabel } from '../sweepDriftLabel';
import type { SceneOutcome } from './sceneAnswer';
import { sceneEnvKey } from './sceneGrammar';
import type { AgeScale, SceneGround } from './sceneTarget';
import type { SweepBuild } from './sweepBuild';
import type { SweepPhase } from './sweepFrame';
import { awaitsAnswer } from './sweepPrompts';
import type { SweepDrawing } from './sweepRunStore';

export type GroundDescription = {
  ground: SceneGround;
  age: AgeScale | null;
  segments: readonly AgeSegment[];
  /** The ground underfoot, for which there was no data before the scan. */
  unrecorded: boolean;
};

const eraName = (t: Translate, segment: AgeSegment | undefined) =>
  segment ? t(segment.token.i18nKey) : '';

const erasOf = (t: Translate, segments: GroundDescription['segments']) => ({
  from: eraName(t, segments[0]),
  to: eraName(t, segments.at(-1)),
});

function epochWord(t: Translate, { age, segments }: GroundDescription): string | null {
  const named = age?.epochKey && t(`epoch.${age.epochKey}`, { defaultValue: '' });
  if (named) return named;
  return segments.length === 1 ? eraName(t, segments[0]) : null;
}

/** Do not write "not described" for the ground underfoot: its report will describe it. */
const tellsRock = ({ ground, unrecorded }: GroundDescription) =>
  ground.rockKey !== null || !unrecorded;

/** The lines below the picture. Each appears with its layer. */
export function sweepLines(t: Translate, told: GroundDescription, build: SweepBuild) {
  const { ground, age } = told;
  const environment = sceneEnvKey(ground.environment);
  return {
    epoch: build.railNarrow > 0 && age ? epochLine(t, told) : null,
    rock:
      build.rockCaption > 0 && tellsRock(told)
        ? t('scan.sweep.rock', { value: t(rockLabelKey(ground.rockKey)) })
        : null,
    setting:
      build.settingCaption > 0 && environment !== 'UNKNOWN'
        ? t('scan.sweep.setting', { value: t(`environment.${environment}`) })
        : null,
  };
}

function epochLine(t: Translate, told: GroundDescription): string | null {
  const { segments } = told;
  if (segments.length > 1) return t('scan.sweep.epochRange', erasOf(t, segments));
  const epoch = epochWord(t, told);
  return epoch ? t('scan.sweep.epoch', { epoch }) : null;
}

/** The text on the pad. `sign` adds an icon that shows the movement. */
export type PadSlotLine = { kind: 'line'; text: string; sign: boolean };

const padSlotLine = (text: string, sign: boolean): PadSlotLine => ({ kind: 'line', text, sign });

export function padLine(
  t: Translate,
  { state, needsHint }: Pick<SweepDrawing, 'state' | 'needsHint'>,
  { coached, touched }: { coached: boolean; touched: boolean },
): PadSlotLine | null {
  const { hint } = state.sweep;
  if (state.act === 'done') return null;
  if (awaitsAnswer(state)) return padSlotLine(t('scan.sweep.waiting'), false);
  if (coached) return null;
  if (needsHint) return padSlotLine(t('scan.sweep.hint'), hint);
  if (hint) return padSlotLine(t('scan.sweep.idle'), true);
  return touched ? null : padSlotLine(t('scan.sweep.hint'), false);
}

/**
 * Lists what the data does not contain. Omits this for the ground underfoot, because only its
 * report has the data.
 */
export function sweepSummary(
  t: Translate,
  { ground, age, unrecorded }: GroundDescription,
  outcome: SceneOutcome | null,
  hasSilhouette: boolean,
): string | null {
  if (!outcome || outcome.kind === 'left' || unrecorded) return null;
  const items: (KeySuffix<'scan.sweep.summaryItem'> | false)[] = [
    !age && 'age',
    !ground.rockKey && 'rock',
    sceneEnvKey(ground.environment) === 'UNKNOWN' && 'setting',
    !ground.drift && 'drift',
    outcome.kind === 'find' && !hasSilhouette && 'silhouette',
  ];
  const missing = items.filter((item) => item !== false);
  if (missing.length === 0) return null;
  const list = missing.map((item) => t(`scan.sweep.summaryItem.${item}`)).join(', ');
  return t('scan.sweep.summary', { list });
}

function driftSentence(t: Translate, { drift }: SceneGround): string {
  const label = sweepDriftLabel(drift);
  if (!label) return '';
  if (label.key === 'scan.sweep.drift.unmoved') return t('scan.sweep.a11y.stageDriftUnmoved');
  const text = t(label.key, driftParams(t, label));
  const cut = text.indexOf(' · ');
  return t('scan.sweep.a11y.stageDrift', { value: cut > 0 ? text.slice(cut + 3) : text });
}

function spokenEpoch(t: Translate, told: GroundDescription): string {
  const { from, to } = erasOf(t, told.segments);
  return epochWord(t, told) ?? `${from} — ${to}`;
}

function stageSentence(t: Translate, told: GroundDescription, stage: SweepPhase): string {
  const { ground, age } = told;
  switch (stage) {
    case 'outline': {
      if (!age) return '';
      const value = `${Math.round(age.bottomMa)}–${Math.round(age.topMa)}`;
      return t('scan.sweep.a11y.stageAge', { epoch: spokenEpoch(t, told), value });
    }
    case 'rock':
      if (!tellsRock(told)) return '';
      return t('scan.sweep.a11y.stageRock', { value: t(rockLabelKey(ground.rockKey)) });
    case 'environment': {
      const value = t(`environment.${sceneEnvKey(ground.environment)}`);
      return `${t('scan.sweep.a11y.stageSetting', { value })} ${driftSentence(t, ground)}`.trim();
    }
    default:
      return t('scan.sweep.a11y.stageShape');
  }
}

/** Describes a stage of the picture for screen readers. Empty if there is nothing to announce. */
export function stageAnnouncement(
  t: Translate,
  told: GroundDescription,
  { stage, progress, settled }: { stage: SweepPhase; progress: number; settled: boolean },
): string {
  const sentence = stageSentence(t, told, stage);
  if (sentence === '') return '';
  const percent = t('scan.sweep.a11y.progress', { percent: Math.round(progress * 100) });
  return [sentence, percent, settled && t('scan.sweep.a11y.known')].filter(Boolean).join(' ');
}

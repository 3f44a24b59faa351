import type { AlbumScanEvent } from '@/api/stores/albumStore';
import type { WalkTaskScanEvent } from '@/api/stores/walkTaskStore';
import type { Look } from '@/contract/looks';
import type { ScanAnswer } from '@/contract/scan';
import type { Translate } from '@/i18n/translate';
import { celebrationOf } from '@/reveal/celebration';
import type { StageMode } from '@/reveal/revealState';
import { findHeadlineOf } from './findHeadline';
import { type FindSlot, findSlotOf } from './findSlot';
import { reportTimeline } from './reportTimeline';
import { findSlotPlan, findSlotUpgradeFrom } from './reveal/findSlotPlan';
import { summaryAlbumRow } from './summary/albumRow';
import { findChargeOf } from './summary/findCharge';
import { summaryXpPlan } from './summary/levelUp';
import { findQuietLineOf } from './summary/quietLine';
import { findStudyChipOf } from './summary/studyChip';

/** The changes that the scan made to the player's stores, frozen when the report opened. */
export type ReportEvents = {
  album: AlbumScanEvent | null;
  walkTask: WalkTaskScanEvent | null;
  looks: readonly Look[] | null;
  /** True if the scan charge feature is on for this player. */
  chargeOn: boolean;
};

type Input = {
  t: Translate;
  lang: string;
  answer: ScanAnswer;
  posterWidth: number;
  rowIsBelow: boolean;
  events: ReportEvents;
  /** Parts that the scan's animation has already shown. */
  findShown: boolean;
  chargeShown: boolean;
};

/** These looks are shown with the new level or the starter kit instead. */
const toldElsewhere: readonly string[] = ['level', 'starter'];

/** The new look that gets its own plate. */
const lookPlateCandidate = (looks: readonly Look[] | null): Look | null =>
  looks?.find(({ condition }) => !toldElsewhere.includes(condition.kind)) ?? null;

export function reportModel(input: Input) {
  const { t, lang, answer, posterWidth, events, findShown } = input;
  const { replayed, album } = answer;
  const slot = findSlotOf(t, answer, lang, posterWidth);
  const celebration = celebrationOf(answer);
  const stageMode = stageModeOf(answer, slot, celebration.meetCount !== null);
  const stamp = celebration.stamp !== null;
  const nameDelay = !findShown;

  const charge = findChargeOf(answer, {
    flagOn: events.chargeOn,
    sceneShown: findShown || input.chargeShown,
  });
  const walkTask = replayed ? null : events.walkTask;
  const { levelUp } = summaryXpPlan(answer);
  const look = lookPlateCandidate(events.looks);
  // Calculated with motion: the rows wait for the full reveal even if motion is reduced.
  const plan = findSlotPlan(slot, { nameDelay, stamp, reduceMotion: false });
  const timeline = reportTimeline({
    replayed,
    rowIsBelow: input.rowIsBelow,
    stageMode,
    plan,
    charge,
    walkTaskDone: walkTask?.completedNow === true,
    levelUp: levelUp !== null,
    look: look !== null,
    stamp,
  });

  const albumEvent = events.album?.key === album?.key ? events.album : null;
  return {
    headline: findHeadlineOf(t, answer),
    slot,
    stageMode,
    stampSound: stageMode === 'live' && stamp,
    nameDelay,
    timeline,
    album: summaryAlbumRow(answer, albumEvent?.xBefore ?? null),
    study: findStudyChipOf(answer),
    charge,
    gainedXp: answer.scanner?.gainedXp ?? null,
    quietLine: findQuietLineOf(t, lang, answer, walkTask),
    walkTask,
    levelUp,
    look,
  };
}

export type ReportModel = ReturnType<typeof reportModel>;

/** The reveal plays for a new card, or if a repeat has upgraded the finish. */
function stageModeOf(
  { status, card, replayed }: ScanAnswer,
  slot: FindSlot,
  repeat: boolean,
): StageMode {
  if (status !== 'card' || !card) return 'none';
  if (repeat && findSlotUpgradeFrom(slot) === null) return 'none';
  return replayed ? 'still' : 'live';
}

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

/** What the scan has moved in the player's stores, as it stood when the report opened. */
export type ReportEvents = {
  album: AlbumScanEvent | null;
  walkTask: WalkTaskScanEvent | null;
  looks: readonly Look[] | null;
  /** The player's scanner has a charge. */
  chargeOn: boolean;
};

type Input = {
  t: Translate;
  lang: string;
  answer: ScanAnswer;
  posterWidth: number;
  rowIsBelow: boolean;
  events: ReportEvents;
  /** What the scene has shown already. */
  findShown: boolean;
  chargeShown: boolean;
};

/** Looks that come with a level or with the starter kit are celebrated there. */
const toldElsewhere: readonly string[] = ['level', 'starter'];

/** The gained look that gets a plate of its own. */
const lookPlateCandidate = (looks: readonly Look[] | null): Look | null =>
  looks?.find(({ condition }) => !toldElsewhere.includes(condition.kind)) ?? null;

/** Everything that the report of a scan says, and when. */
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
  // The rows keep the poster's full time, whether it moves or not.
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

/** A card is revealed when it is new, or when a repeat has made it brighter. */
function stageModeOf(
  { status, card, replayed }: ScanAnswer,
  slot: FindSlot,
  repeat: boolean,
): StageMode {
  if (status !== 'card' || !card) return 'none';
  if (repeat && findSlotUpgradeFrom(slot) === null) return 'none';
  return replayed ? 'still' : 'live';
}

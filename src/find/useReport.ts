import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSafeAreaFrame, useSafeAreaInsets } from 'react-native-safe-area-context';
import { getAlbumProgress } from '@/api/stores/albumStore';
import { getScanCharge } from '@/api/stores/scanChargeStore';
import { getScannerLevelState } from '@/api/stores/scannerStore';
import type { Look } from '@/contract/looks';
import type { ScanAnswer } from '@/contract/scan';
import { useLocaleStore } from '@/i18n/localeStore';
import { celebrationOf } from '@/reveal/celebration';
import type { StageMode } from '@/reveal/revealState';
import { findPosterWidth, findRowIsBelow } from '@/tokens/dock';
import { findHeadlineOf } from './findHeadline';
import { type FindSlot, findSlotOf } from './findSlot';
import { reportTimeline } from './reportTimeline';
import { findSlotPlan, findSlotUpgradeFrom } from './reveal/findSlotPlan';
import { summaryAlbumRow } from './summary/albumRow';
import { findChargeOf } from './summary/findCharge';
import { summaryXpPlan } from './summary/levelUp';
import { findQuietLineOf } from './summary/quietLine';
import { findStudyChipOf } from './summary/studyChip';

/** These looks are shown with the new level or the starter kit instead. */
const toldElsewhere: readonly string[] = ['level', 'starter'];

/** The new look that gets its own plate. */
const lookPlateCandidate = (looks: readonly Look[] | null): Look | null =>
  looks?.find(({ condition }) => !toldElsewhere.includes(condition.kind)) ?? null;

/** What the report shows in addition to its response. */
const readEvents = () => ({
  albumEvent: getAlbumProgress().scanEvent,
  /** New looks from other sources, such as terrain searches and stones. */
  looks: getScannerLevelState().looksGained?.looks ?? [],
  /** True if the scan charge feature is on for this player. */
  flagOn: getScanCharge().status === 'on',
});

type Shown = {
  /** Parts that the scan's animation has already shown. */
  findShown: boolean;
  chargeShown: boolean;
};

/** Everything that the report shows. Does not change while the report is open. */
export function useReport(answer: ScanAnswer, { findShown, chargeShown }: Shown) {
  const { t } = useTranslation();
  const lang = useLocaleStore((store) => store.lang);
  const [frame, insets] = [useSafeAreaFrame(), useSafeAreaInsets()];
  const posterWidth = findPosterWidth(frame, insets);
  const rowIsBelow = findRowIsBelow(frame, insets);
  const [events] = useState(readEvents);

  return useMemo(() => {
    const { replayed, album } = answer;
    const { albumEvent, looks, flagOn } = events;
    const slot = findSlotOf(t, answer, lang, posterWidth);
    const celebration = celebrationOf(answer);
    const stageMode = stageModeOf(answer, slot, celebration.meetCount !== null);
    const stamp = celebration.stamp !== null;
    const nameDelay = !findShown;

    const charge = findChargeOf(answer, { flagOn, sceneShown: findShown || chargeShown });
    // Not from the stores: closing the report of another scan clears these events.
    const walkTask = !replayed && answer.walkTask?.advanced ? answer.walkTask : null;
    const ownLooks = replayed ? [] : (answer.scanner?.looksGained ?? []);
    const look = lookPlateCandidate([...ownLooks, ...looks]);
    const { levelUp } = summaryXpPlan(answer);
    const timeline = reportTimeline({
      replayed,
      rowIsBelow,
      stageMode,
      // Calculated with motion: the rows wait for the full reveal even if motion is reduced.
      plan: findSlotPlan(slot, { nameDelay, stamp, reduceMotion: false }),
      charge,
      walkTaskDone: walkTask?.completedNow === true,
      levelUp: levelUp !== null,
      look: look !== null,
      stamp,
    });
    const xBefore = albumEvent && albumEvent.key === album?.key ? albumEvent.xBefore : null;
    return {
      headline: findHeadlineOf(t, answer),
      slot,
      posterWidth,
      stageMode,
      stampSound: stageMode === 'live' && stamp,
      nameDelay,
      timeline,
      album: summaryAlbumRow(answer, xBefore),
      study: findStudyChipOf(answer),
      charge,
      quietLine: findQuietLineOf(t, lang, answer, walkTask),
      walkTask,
      levelUp,
      look,
    };
  }, [t, lang, answer, posterWidth, rowIsBelow, events, findShown, chargeShown]);
}

export type Report = ReturnType<typeof useReport>;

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

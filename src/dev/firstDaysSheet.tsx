import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { QueryProvider } from '@/api/QueryProvider';
import { applyMeNewbieWeek, newbieWeekReadTicket } from '@/api/stores/newbieWeekStore';
import { applyScannerState } from '@/api/stores/scannerStore';
import { useStarterKitStore } from '@/api/stores/starterKitStore';
import { look, scanner } from '@/api/testing/records';
import { CoachHost } from '@/coach/CoachHost';
import { COACH_ORDER, type CoachMarkId } from '@/coach/coachMarks';
import { useCoachStore } from '@/coach/coachStore';
import { useCoachTarget } from '@/coach/useCoachTarget';
import type {
  NewbieWeek,
  StarterKit,
  StarterKitItem,
  WeekScreenPending,
} from '@/contract/guidance';
import { Screen } from '@/foundation/ui/Screen';
import { NewbieWeekScreen } from '@/guidance/NewbieWeekScreen';
import { NewbieWeekSheet } from '@/guidance/NewbieWeekSheet';
import { StarterKitDoneScreen } from '@/guidance/StarterKitDoneScreen';
import { StarterKitSheet } from '@/guidance/StarterKitSheet';
import { radius, space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { useSample } from './samples';

const goals: [StarterKitItem['id'], StarterKitItem['kind']][] = [
  ['firstCard', 'firstCard'],
  ['openStone', 'stoneOpened'],
  ['pickTarget', 'targetSet'],
  ['pointScan', 'pointScan'],
  ['threeInAlbum', 'albumCells'],
  ['openAlbum', 'albumOpened'],
];

export const sampleKit = (done: number): StarterKit => ({
  status: done === goals.length ? 'closed' : 'open',
  done,
  total: goals.length,
  items: goals.map(([id, kind], index) => ({
    id,
    kind,
    count: null,
    done: index < done,
    doneAt: null,
    substituted: false,
  })),
  next: null,
  closedAt: null,
  screen: 'show',
  reward: { xp: 200, lookId: 'copper' },
});

export const sampleWeek = (filled: number, rest: Partial<NewbieWeek> = {}): NewbieWeek => ({
  cells: 7,
  filled,
  todayCounted: true,
  gifts: [
    { cell: 2, kind: 'signal', state: filled >= 2 ? 'given' : 'ahead' },
    { cell: 3, kind: 'shinyNext', state: filled >= 3 ? 'waiting' : 'ahead' },
    { cell: 4, kind: 'xp', xp: 100, state: 'ahead' },
    { cell: 5, kind: 'cosmetic', state: 'ahead' },
    { cell: 6, kind: 'balloon' as 'xp', state: 'ahead' },
    { cell: 7, kind: 'weekScreen', xp: 200, state: 'ahead' },
  ],
  showOnMap: true,
  screenPending: null,
  legacyGifts: false,
  ...rest,
});

const nothing = () => {};

/** A tip at a control in every corner of the screen. */
function Tip({ id, place }: { id: CoachMarkId; place: object }) {
  const { ref, onLayout } = useCoachTarget(id);
  useEffect(() => {
    const done = COACH_ORDER.slice(0, COACH_ORDER.indexOf(id));
    useCoachStore.setState({ armed: true, skipped: false, done });
  }, [id]);
  return (
    <Screen>
      <View ref={ref} onLayout={onLayout} style={[styles.control, place]} />
      <CoachHost />
    </Screen>
  );
}

const worn = {
  ...look('plain'),
  sticker: {
    id: 'sun',
    name: 'Sun',
    tokens: { fill: '#efc98a', ink: '#14100c', glyph: 'ion:sunny' },
  },
};
const readyWeek = (rest: Partial<WeekScreenPending>) =>
  sampleWeek(7, {
    screenPending: { days: 7, creatures: 23, shiny: 4, km: 12.43, oldest: null, ...rest },
  });

/** A celebration as it is with what the player has. */
function Celebration({ week, children }: { week: NewbieWeek; children: ReactNode }) {
  const [ready, setReady] = useState(false);
  useEffect(() => {
    applyScannerState(null, 0);
    applyScannerState(scanner(60, { level: 5, deviceLook: worn }), 0);
    applyMeNewbieWeek(week, newbieWeekReadTicket());
    useStarterKitStore.setState({ kit: sampleKit(goals.length) });
    setReady(true);
  }, [week]);
  return ready && <QueryProvider>{children}</QueryProvider>;
}

const wholeWeek = readyWeek({ oldest: { name: 'Anomalocaris', ageMa: 518, kind: 'CONFIRMED' } });
const poorWeek = readyWeek({ creatures: 1, shiny: 0, km: null });
const begunWeek = sampleWeek(2);

const samples: Record<string, () => ReactNode> = {
  kitBegun: () => (
    <Celebration week={begunWeek}>
      <StarterKitSheet visible kit={sampleKit(2)} onDo={nothing} onClose={nothing} />
    </Celebration>
  ),
  week: () => <NewbieWeekSheet visible week={sampleWeek(3)} onClose={nothing} />,
  kitDone: () => (
    <Celebration week={begunWeek}>
      <StarterKitDoneScreen />
    </Celebration>
  ),
  weekDone: () => (
    <Celebration week={wholeWeek}>
      <NewbieWeekScreen />
    </Celebration>
  ),
  poorWeekDone: () => (
    <Celebration week={poorWeek}>
      <NewbieWeekScreen />
    </Celebration>
  ),
  albumTip: () => <Tip id="album" place={{ left: 0, top: 300 }} />,
  kitTip: () => <Tip id="kit" place={{ right: 0, top: 40 }} />,
  stoneTip: () => <Tip id="stone" place={{ left: 100, top: 60 }} />,
  goalTip: () => <Tip id="goal" place={{ right: 20, bottom: 20 }} />,
  walkTip: () => <Tip id="walk" place={{ left: 200, bottom: 0 }} />,
};
const names = Object.keys(samples);

/** What leads a new player through the first days: `?sample=week`. */
export function FirstDaysSheet() {
  const [shown] = useSample(names);
  return (
    <View key={shown} style={styles.page}>
      {samples[shown]?.()}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.bg },
  control: {
    position: 'absolute',
    width: 60,
    height: 60,
    margin: space.sm,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
  },
});

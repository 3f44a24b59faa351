import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { CoachHost } from '@/coach/CoachHost';
import { COACH_ORDER, type CoachMarkId } from '@/coach/coachMarks';
import { useCoachStore } from '@/coach/coachStore';
import { useCoachTarget } from '@/coach/useCoachTarget';
import { Screen } from '@/foundation/ui/Screen';
import { NewbieWeekSheet } from '@/guidance/NewbieWeekSheet';
import { StarterKitSheet } from '@/guidance/StarterKitSheet';
import { radius, space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { Case } from './Case';
import { devKit } from './cases/kitCases';
import { devWeek } from './cases/newbieCases';
import { useSample } from './samples';
import {
  KitDoneCase,
  NewbieWeekCase,
  SignedInCase,
  SignInOfferCase,
} from './showcases/firstDaysCases';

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

const samples: Record<string, () => ReactNode> = {
  kitBegun: () => (
    <Case me={{ newbieWeek: devWeek(2) }}>
      <StarterKitSheet visible kit={devKit(2)} onDo={nothing} onClose={nothing} />
    </Case>
  ),
  week: () => <NewbieWeekSheet visible week={devWeek(3, { waiting: [3] })} onClose={nothing} />,
  kitDone: () => <KitDoneCase name="xp" newbieCase="map2" />,
  weekDone: () => <NewbieWeekCase name="weekFull" />,
  poorWeekDone: () => <NewbieWeekCase name="weekNoKm" />,
  signedIn: () => <SignedInCase name="mergedScan" />,
  signInOffer: () => <SignInOfferCase name="nocounts" />,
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

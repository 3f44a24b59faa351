import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { knownInviteLink } from '@/api/inviteQuery';
import { getNewbieWeekState } from '@/api/stores/newbieWeekStore';
import {
  dismissScannerLevelUp,
  getScannerLevelState,
  type ScannerLevelState,
} from '@/api/stores/scannerStore';
import type { NewbieWeek, WeekScreenPending } from '@/contract/guidance';
import { LevelPlate } from '@/find/summary/LevelPlate';
import { LevelUpPlate } from '@/find/summary/LevelUpPlate';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { deviceBodyOf } from '@/foundation/lookColors';
import { isMotionReduced } from '@/foundation/reduceMotion';
import { AutoScrollView } from '@/foundation/ui/AutoScrollView';
import { DismissToMap } from '@/foundation/ui/DismissTo';
import { FitText } from '@/foundation/ui/FitText';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Icon } from '@/foundation/ui/Icon';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Screen } from '@/foundation/ui/Screen';
import { ScreenFooter } from '@/foundation/ui/ScreenFooter';
import { config } from '@/platform/config';
import { Entrance } from '@/reveal/Entrance';
import { FindHeadline } from '@/reveal/FindHeadline';
import type { RevealState } from '@/reveal/revealState';
import { useTapToFinish } from '@/reveal/useTapToFinish';
import { useTimedCallbacks } from '@/reveal/useTimedCallbacks';
import { useSharePoster } from '@/share/useSharePoster';
import { eventScreen, levelUpPlateHeight, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { newbieWeek } from '@/tokens/screens';
import { LastDay } from './LastDay';
import { NewbieWeekStrip } from './NewbieWeekStrip';
import { weekScreenStripBefore, weekScreenStripDone, weekScreenXp } from './newbieWeek';
import { markWeekScreenSeenOnServer } from './seenScreenActions';
import { useLeaveToMap } from './useLeaveToMap';
import { WeekFigures } from './WeekFigures';

type NewbieWeekScreenData = Pick<ScannerLevelState, 'scanner' | 'levelUp'> & {
  week: NewbieWeek;
  summary: WeekScreenPending;
};

/** Reads the data once, so that the celebration does not change while it runs. */
function readData(): NewbieWeekScreenData | null {
  const { week } = getNewbieWeekState();
  if (!week?.screenPending) return null;
  const { scanner, levelUp } = getScannerLevelState();
  const isTold = levelUp && ['scan', 'stone', 'study'].includes(levelUp.source);
  return { week, summary: week.screenPending, scanner, levelUp: isTold ? levelUp : null };
}

/** Celebrates the completed newbie week. Returns to the map if there is none to celebrate. */
export function NewbieWeekScreen() {
  const [data] = useState(readData);
  return data ? <WholeWeek {...data} /> : <DismissToMap />;
}

const { cellMs, xpMs, skipFromMs } = reveal.newbieWeek.screen;
const { summaryRows, levelUp: levelUpTimes, reduceMotionFadeMs } = reveal;
const { count, staggerMs, lifeMs } = reveal.sparks.large;
const sparksEndMs = cellMs + (count - 1) * staggerMs + lifeMs;

function endOf(hasLevelUp: boolean): number {
  const reduced = isMotionReduced();
  const flashMs = hasLevelUp ? levelUpTimes.holdMs + levelUpTimes.barFlashMs : 0;
  const xpEndMs = xpMs + (reduced ? reduceMotionFadeMs : summaryRows.inMs) + flashMs;
  return Math.max(xpEndMs, reduced ? 0 : sparksEndMs);
}

function WholeWeek(data: NewbieWeekScreenData) {
  const { week, summary, levelUp } = data;
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const width = useWindowDimensions().width - 2 * eventScreen.gutter;
  const [state, setState] = useState<RevealState>('playing');
  const [skippable, setSkippable] = useState(false);
  const [stamped, setStamped] = useState(false);
  const [xpShown, setXpShown] = useState(false);
  const playing = state === 'playing';

  const showXp = () => {
    if (xpShown) return;
    setXpShown(true);
    if (levelUp) hapticCelebrateSuccess();
  };
  const stamp = () => {
    setStamped(true);
    hapticCelebrateSuccess();
  };
  const end = () => setState('finished');
  useTimedCallbacks(
    [
      [cellMs, stamp],
      [skipFromMs, () => setSkippable(true)],
      [xpMs, showXp],
      [endOf(levelUp !== null), end],
    ],
    playing,
  );
  const tap = useTapToFinish(() => {
    showXp();
    end();
  }, playing && skippable);
  useCelebratedLevel(levelUp);
  const leave = useLeaveToMap(() => void markWeekScreenSeenOnServer());

  return (
    <Screen>
      <View style={styles.body} {...tap}>
        <AutoScrollView
          barPx={insets.top}
          contentContainerStyle={[styles.content, { paddingTop: insets.top + eventScreen.top }]}
        >
          <FindHeadline state={state} text={t('newbieWeek.screen.title')} />
          <FitText style={styles.subtitle} maxFontScale={1}>
            {t('newbieWeek.screen.subtitle')}
          </FitText>
          <View style={styles.strip}>
            <NewbieWeekStrip
              week={playing ? weekScreenStripBefore(week) : weekScreenStripDone(week)}
              width={width}
            />
            {playing && <LastDay week={week} width={width} stamped={stamped} />}
          </View>
          <WeekFigures summary={summary} state={state} />
        </AutoScrollView>
        <View style={styles.xp}>{xpShown && <Reward {...data} state={state} />}</View>
        <Footer creatures={summary.creatures} onLeave={leave} />
      </View>
    </Screen>
  );
}

/** Prevents the map from celebrating the same level again. */
function useCelebratedLevel(levelUp: NewbieWeekScreenData['levelUp']): void {
  useEffect(
    () => () => {
      if (levelUp && getScannerLevelState().levelUp?.seq === levelUp.seq) dismissScannerLevelUp();
    },
    [levelUp],
  );
}

/** The XP or the new level that the week has earned. */
function Reward({ week, scanner, levelUp, state }: NewbieWeekScreenData & { state: RevealState }) {
  const { t } = useTranslation();
  const { inMs, rise } = summaryRows;
  const xp = weekScreenXp(week);
  const plate = { cover: true, still: true, disc: deviceBodyOf(scanner) };
  return (
    <Entrance {...{ state, inMs, rise }} style={styles.reward}>
      {levelUp ? (
        <LevelUpPlate {...plate} up={levelUp} flash={state === 'playing'} />
      ) : (
        scanner &&
        xp !== null && (
          <LevelPlate {...plate} level={scanner.level} title={t('newbieWeek.screen.xp', { xp })} />
        )
      )}
    </Entrance>
  );
}

/** Next grade of the badge for days in the field. */
const nextDays = 14;

function Footer({ creatures, onLeave }: { creatures: number; onLeave: () => void }) {
  const { t } = useTranslation();
  const { busy, share } = useSharePoster();
  const plainText = () =>
    t('newbieWeek.screen.shareText', { creatures, link: knownInviteLink() ?? config.siteUrl });
  return (
    <ScreenFooter style={styles.footer}>
      <KeyButton label={t('newbieWeek.screen.next')} icon="play" onPress={onLeave} />
      <View style={styles.halves}>
        <View accessible style={[styles.half, styles.milestone]}>
          <Icon name="flag-outline" size={newbieWeek.screen.icon} color={colors.textMuted} />
          <FitWrapText
            style={styles.milestoneText}
            slotStyle={styles.grow}
            lines={3}
            maxFontScale={1}
          >
            {t('newbieWeek.screen.milestone', { days: nextDays })}
          </FitWrapText>
        </View>
        <KeyButton
          variant="secondary"
          label={t('newbieWeek.screen.share')}
          accessibilityLabel={busy ? t('share.button.preparing') : undefined}
          icon="share-social-outline"
          busy={busy}
          style={styles.half}
          onPress={() => share({ source: 'week' }, plainText)}
        />
      </View>
    </ScreenFooter>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  content: { paddingHorizontal: eventScreen.gutter },
  subtitle: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  strip: { marginTop: space.lg },
  xp: {
    height: levelUpPlateHeight,
    marginTop: space.sm,
    marginBottom: space.lg,
    marginHorizontal: eventScreen.gutter,
  },
  reward: { flex: 1 },
  footer: { paddingHorizontal: eventScreen.gutter },
  halves: { flexDirection: 'row', gap: eventScreen.keysGap, marginTop: eventScreen.keysGap },
  half: { flex: 1 },
  milestone: { flexDirection: 'row', alignItems: 'center', gap: space.sm },
  grow: { flex: 1 },
  milestoneText: { ...type.caption, color: colors.textMuted },
});

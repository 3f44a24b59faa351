import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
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
import { DismissToMap } from '@/foundation/ui/DismissTo';
import { FitText } from '@/foundation/ui/FitText';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Icon } from '@/foundation/ui/Icon';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { ScreenFooter } from '@/foundation/ui/ScreenFooter';
import { config } from '@/platform/config';
import { Entrance } from '@/reveal/Entrance';
import type { RevealState } from '@/reveal/revealState';
import { useTimedCallbacks } from '@/reveal/useTimedCallbacks';
import { useSharePoster } from '@/share/useSharePoster';
import { eventScreen, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { newbieWeek } from '@/tokens/screens';
import { EventFrame, useCelebration } from './EventFrame';
import { LastDay } from './LastDay';
import { NewbieWeekStrip } from './NewbieWeekStrip';
import { weekScreenStripBefore, weekScreenStripDone, weekScreenXp } from './newbieWeek';
import { markWeekScreenSeenOnServer } from './seenScreenActions';
import { toMap, useLeave } from './useLeave';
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
  const width = useWindowDimensions().width - 2 * eventScreen.gutter;
  const [endMs] = useState(() => endOf(levelUp !== null));
  const celebration = useCelebration({ rewardMs: xpMs, endMs, skipFromMs });
  const { state, playing } = celebration;
  useTimedCallbacks([[cellMs, hapticCelebrateSuccess]]);
  useCelebratedLevel(levelUp);
  const leave = useLeave(() => {
    void markWeekScreenSeenOnServer();
    toMap();
  });

  return (
    <EventFrame
      title={t('newbieWeek.screen.title')}
      hasCaption
      celebration={celebration}
      reward={<Reward {...data} state={state} />}
      footer={<Footer creatures={summary.creatures} onLeave={leave} />}
    >
      <FitText style={styles.subtitle} maxFontScale={1}>
        {t('newbieWeek.screen.subtitle')}
      </FitText>
      <View style={styles.strip}>
        <NewbieWeekStrip
          week={playing ? weekScreenStripBefore(week) : weekScreenStripDone(week)}
          width={width}
        />
        {playing && <LastDay week={week} width={width} />}
      </View>
      <WeekFigures summary={summary} state={state} />
    </EventFrame>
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
  useEffect(() => {
    if (levelUp) hapticCelebrateSuccess();
  }, [levelUp]);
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
  subtitle: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  strip: { marginTop: space.lg },
  reward: { flex: 1 },
  footer: { paddingHorizontal: eventScreen.gutter },
  halves: { flexDirection: 'row', gap: eventScreen.keysGap, marginTop: eventScreen.keysGap },
  half: { flex: 1 },
  milestone: { flexDirection: 'row', alignItems: 'center', gap: space.sm },
  grow: { flex: 1 },
  milestoneText: { ...type.caption, color: colors.textMuted },
});

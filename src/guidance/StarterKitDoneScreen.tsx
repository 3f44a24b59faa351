import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useAlbumCounter } from '@/api/stores/albumStore';
import {
  dismissStarterKitLevelUp,
  useScannerState,
  useStarterKitLevelUp,
} from '@/api/stores/scannerStore';
import { useStarterKitStore } from '@/api/stores/starterKitStore';
import { albumInk } from '@/cards/albumNames';
import type { StarterKit } from '@/contract/guidance';
import { LevelPlate } from '@/find/summary/LevelPlate';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { deviceBodyOf } from '@/foundation/lookColors';
import { isMotionReduced } from '@/foundation/reduceMotion';
import { soundCelebrateAssembled } from '@/foundation/sounds';
import { DismissToMap } from '@/foundation/ui/DismissTo';
import { useCallReadyHour } from '@/notifications/useCallReadyHour';
import type { RevealState } from '@/reveal/revealState';
import { SparkBurst } from '@/reveal/SparkBurst';
import { useScrollIntoViewAt } from '@/reveal/useScrollIntoViewAt';
import { useStamp } from '@/reveal/useStamp';
import { useTimedCallbacks } from '@/reveal/useTimedCallbacks';
import { eventScreen } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { starterKit } from '@/tokens/screens';
import { ChainDevice } from './ChainDevice';
import { ChainFooter } from './ChainFooter';
import { EventFrame, useCelebration } from './EventFrame';
import { KitTileGrid } from './KitTileGrid';
import { NewbieWeekStrip } from './NewbieWeekStrip';
import { markKitScreenSeenOnServer } from './seenScreenActions';
import { useLeave } from './useLeave';
import { useShownNewbieWeek } from './useShownNewbieWeek';

/**
 * Celebrates the completed first goals. Returns to the map if a link opens it before they are
 * completed.
 */
export function StarterKitDoneScreen() {
  const [kit] = useState(() => useStarterKitStore.getState().kit);
  return kit?.status === 'closed' ? <DoneKit kit={kit} /> : <DismissToMap />;
}

const { stickerMs, xpMs } = reveal.starterKit;
const { reduceMotionFadeMs } = reveal;
const burst = { ...reveal.sparks.medium, startMs: stickerMs + reveal.sparks.medium.startMs };
const sparksEndMs = burst.startMs + (burst.count - 1) * burst.staggerMs + burst.lifeMs;

function DoneKit({ kit }: { kit: StarterKit }) {
  const { t } = useTranslation();
  const width = useWindowDimensions().width - 2 * eventScreen.gutter;
  const scanner = useScannerState();
  const week = useShownNewbieWeek();
  const album = useAlbumCounter();
  const sparkInk = album ? albumInk(album.key.split('|')[0] ?? '') : colors.text;

  const endMs = isMotionReduced() ? stickerMs + reduceMotionFadeMs : sparksEndMs;
  const celebration = useCelebration({ rewardMs: xpMs, endMs });
  const { state, playing } = celebration;
  const sticker = useStamp(state, stickerMs);
  useTimedCallbacks([[stickerMs, celebrate]]);

  const levelUp = useStarterKitLevelUp();
  const [hasLevelUp] = useState(levelUp !== null);
  useEffect(() => {
    void markKitScreenSeenOnServer();
    dismissStarterKitLevelUp();
  }, []);

  const leave = useLeave();
  const callHour = useCallReadyHour();
  const hint =
    callHour !== null &&
    t('softAsk.notif.doneHint', { time: t('call.profile.hourValue', { hour: callHour }) });
  const items = useMemo(() => kit.items.map((item) => ({ ...item, done: true })), [kit]);
  const { xp } = kit.reward;
  const level = scanner?.level ?? null;
  const levelTitle = hasLevelUp && level !== null && t('celebrate.levelUp.title', { level });
  const xpTitle = !hasLevelUp && xp > 0 && t('starterKit.closed.xp', { xp });
  const title = levelTitle || xpTitle;
  return (
    <EventFrame
      title={t('starterKit.closed.title')}
      celebration={celebration}
      reward={
        title && (
          <LevelPlate
            cover
            still={!playing}
            level={level}
            title={title}
            disc={deviceBodyOf(scanner)}
          />
        )
      }
      footer={
        <ChainFooter label={t('starterKit.closed.next')} icon="play" hint={hint} onPress={leave} />
      }
    >
      <ChainDevice
        scanner={scanner}
        stickerLayer={sticker}
        overlay={playing && <SparkBurst burst={burst} ink={sparkInk} />}
      />
      <View style={styles.rows}>
        <Goals items={items} width={width} state={state} />
        {week && <NewbieWeekStrip week={week} width={width} footer="kitClosed" />}
      </View>
    </EventFrame>
  );
}

type GoalsProps = Pick<StarterKit, 'items'> & { width: number; state: RevealState };

/** On a small screen, scrolls to the goals as soon as the sticker is on the scanner. */
const Goals = ({ items, width, state }: GoalsProps) => (
  <View ref={useScrollIntoViewAt(state, xpMs, reveal.summaryRows.inMs)}>
    <KitTileGrid items={items} width={width} />
  </View>
);

function celebrate(): void {
  soundCelebrateAssembled();
  hapticCelebrateSuccess();
}

const styles = StyleSheet.create({
  rows: { gap: starterKit.heroGap, marginTop: starterKit.heroGap },
});

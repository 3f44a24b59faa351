import { useEffect, useMemo, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { CardPoster } from '@/cards/CardPoster';
import { PosterGlint } from '@/cards/poster/PosterGlint';
import { posterHeight } from '@/cards/posterGeometry';
import { hapticCelebrateTick } from '@/foundation/haptics';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { soundCelebrateStamp, soundSealStamp, soundShinyCard } from '@/foundation/sounds';
import { useTimeout } from '@/foundation/useTimeout';
import type { RevealCueKind } from '@/reveal/revealPlan';
import type { RevealState, StageMode } from '@/reveal/revealState';
import { useRevealSequence } from '@/reveal/useRevealSequence';
import { useTimedCues } from '@/reveal/useTimedCues';
import { duration } from '@/tokens/layout';
import { posterGeom, posterUpgrade } from '@/tokens/posterTokens';
import type { FindSlot } from '../findSlot';
import { FindCardSlot, type PosterLayers } from './FindCardSlot';
import { FindGlow } from './FindGlow';
import { FindStars } from './FindStars';
import { findSlotLevel, findSlotPlan, findSlotUpgradeFrom, isSlotSealed } from './findSlotPlan';
import { useUpgradeTracks } from './useUpgradeTracks';

type Props = {
  slot: FindSlot;
  width: number;
  mode: StageMode;
  /** Plays a sound when the rarity tag lands. */
  stampSound: boolean;
  /** Delays the name of a shiny card. */
  nameDelay: boolean;
  /** True if the player has skipped the reveal. */
  finished: boolean;
  onOpenPoster: () => void;
  /** Leaves out light and stars. */
  quiet?: boolean;
};

/** A find's poster with its reveal. */
export function FindPosterStage(props: Props) {
  const { slot, width, mode, stampSound, nameDelay, finished, onOpenPoster, quiet = false } = props;
  const reduceMotion = useReduceMotion();
  const played: RevealState = finished ? 'finished' : 'playing';
  const state = mode === 'live' ? played : 'still';
  const plan = useMemo(
    () => findSlotPlan(slot, { nameDelay, stamp: stampSound, reduceMotion }),
    [slot, nameDelay, stampSound, reduceMotion],
  );
  const open = useRevealEnd(state, plan.endMs);

  const playOwed = useTimedCues(plan.cues, state === 'playing', playCue);
  useEffect(() => {
    if (state === 'finished') playOwed(skipOnFlush);
  }, [state, playOwed]);

  const upgradeFrom = findSlotUpgradeFrom(slot);
  const sequence = useRevealSequence({
    state: upgradeFrom ? 'still' : state,
    rowCount: 0,
    rarityLevel: findSlotLevel(slot),
    nameDelay,
    seal: isSlotSealed(slot),
  });
  const upgrade = useUpgradeTracks(state, plan.upgrade, reduceMotion);

  const height = posterHeight(width);
  const layers = useMemo((): PosterLayers | null => {
    if (!upgrade || !upgradeFrom || slot.kind !== 'poster') return null;
    return {
      under: (
        <View style={styles.layer} aria-hidden>
          <CardPoster {...slot.poster} finish={upgradeFrom} width={width} reveal={upgrade.old} />
        </View>
      ),
      faceStyle: upgrade.faceStyle,
      over: (
        <View style={[styles.layer, { borderRadius: posterGeom.cornerRadius * width }]}>
          <PosterGlint
            width={width}
            height={height}
            value={upgrade.glint}
            peak={posterUpgrade.glint.peak}
          />
        </View>
      ),
    };
  }, [upgrade, upgradeFrom, slot, width, height]);

  const eraInk = slot.kind === 'poster' && mode !== 'none' && !quiet ? slot.poster.era.ink : null;
  const around = { width, height, state, reduceMotion } as const;
  return (
    <View style={[styles.stage, { width, height }]}>
      {eraInk && plan.glow && (
        <FindGlow {...around} tier={findSlotLevel(slot)} eraInk={eraInk} glow={plan.glow} />
      )}
      <Animated.View style={sequence?.plateStyle}>
        <FindCardSlot
          slot={slot}
          width={width}
          reveal={upgrade?.new ?? sequence?.posterTracks}
          layers={layers}
          onOpenPoster={() => {
            if (open) onOpenPoster();
          }}
        />
      </Animated.View>
      {eraInk && plan.starsStartMs !== null && (
        <FindStars {...around} eraInk={eraInk} startMs={reduceMotion ? 0 : plan.starsStartMs} />
      )}
    </View>
  );
}

/**
 * The tap that skips the reveal also arrives as a press on the poster. Ignore presses for this
 * time, so that it does not open the card.
 */
const skippingTapMs = duration.fast;

/** True after the reveal, when a press on the poster opens the card. */
function useRevealEnd(state: RevealState, endMs: number): boolean {
  const [ended, setEnded] = useState(state === 'still');
  useTimeout(() => setEnded(true), ended ? null : state === 'finished' ? skippingTapMs : endMs);
  return ended;
}

const cueSounds: Record<RevealCueKind, () => void> = {
  shiny: soundShinyCard,
  seal: soundSealStamp,
  stamp: () => {
    soundCelebrateStamp();
    hapticCelebrateTick();
  },
};
const playCue = (kind: RevealCueKind) => cueSounds[kind]();

/** This sound accompanies a rising light, so it is not played if the player skips the animation. */
const skipOnFlush = (kind: RevealCueKind) => kind === 'shiny';

const styles = StyleSheet.create({
  stage: { alignSelf: 'center' },
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
});

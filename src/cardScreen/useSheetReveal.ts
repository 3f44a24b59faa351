import { useCallback, useEffect, useMemo, useState } from 'react';
import { revealScore } from '@/cards/cardMeasures';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { soundRevealStroke, soundSealStamp, soundShinyCard } from '@/foundation/sounds';
import { findRevealPlan, type RevealCueKind } from '@/reveal/revealPlan';
import type { RevealState } from '@/reveal/revealState';
import { useRevealSequence } from '@/reveal/useRevealSequence';
import { useTapToFinish } from '@/reveal/useTapToFinish';
import { useTimedCues } from '@/reveal/useTimedCues';

type Input = {
  /** Without it the card is static. */
  plays: boolean;
  real: boolean;
  rarityLevel: number;
  seal: boolean;
  rowCount: number;
};

type SheetCue = Exclude<RevealCueKind, 'stamp'> | 'stroke';

const sounds: Record<SheetCue, () => void> = {
  stroke: soundRevealStroke,
  shiny: soundShinyCard,
  seal: soundSealStamp,
};
const play = (cue: SheetCue) => sounds[cue]();
/** This sound accompanies a rising light, so it is not played if the player skips the animation. */
const skipped = (cue: SheetCue) => cue === 'shiny';

/** The reveal of a complete card, with its sounds. A tap anywhere on the card finishes it. */
export function useSheetReveal({ plays, real, rarityLevel, seal, rowCount }: Input) {
  const reduceMotion = useReduceMotion();
  const [finished, setFinished] = useState(false);
  const played: RevealState = finished ? 'finished' : 'playing';
  const state = plays ? played : 'still';

  const cues = useMemo((): { at: number; kind: SheetCue }[] => {
    const rising = { level: rarityLevel, nameDelay: true, stamp: false, upgrade: false };
    const plan = findRevealPlan({ ...rising, seal, reduceMotion });
    const stroke = { at: reduceMotion ? 0 : revealScore.underline.delay, kind: 'stroke' as const };
    const ofPoster = plan.cues.flatMap(({ at, kind }) => (kind === 'stamp' ? [] : [{ at, kind }]));
    return real ? [stroke, ...ofPoster] : ofPoster;
  }, [real, rarityLevel, seal, reduceMotion]);
  const playOwed = useTimedCues(cues, state === 'playing', play);
  useEffect(() => {
    if (state === 'finished') playOwed(skipped);
  }, [state, playOwed]);

  const sequence = useRevealSequence({ state, rowCount, rarityLevel, seal });
  const finish = useCallback(() => setFinished(true), []);
  return { sequence, tapHandlers: useTapToFinish(finish, state === 'playing') };
}

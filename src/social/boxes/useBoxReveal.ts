import { useEffect, useEffectEvent, useState } from 'react';
import type { GiftOpenAnswer } from '@/contract/gifts';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { soundCelebrateNew } from '@/foundation/sounds';
import { useElapsed } from '@/foundation/useElapsed';
import type { RevealPlan } from '@/reveal/revealPlan';
import type { RevealState } from '@/reveal/revealState';
import { duration } from '@/tokens/layout';
import { reveal } from '@/tokens/reveal';
import { giftLoudness } from './boxResult';

const { summaryRows, reduceMotionFadeMs, sparks } = reveal;
const sparksEndMs =
  sparks.medium.startMs + sparks.medium.count * sparks.medium.staggerMs + sparks.medium.lifeMs;

/** Delay of the text below the poster, in milliseconds after the poster starts to appear. */
function enterAtMs(plan: RevealPlan | null, reduceMotion: boolean): number {
  if (!plan) return 0;
  if (reduceMotion) return reduceMotionFadeMs;
  return plan.poster?.plate.delay ?? plan.upgrade?.rarity.delay ?? 0;
}

/** Reveals the contents of a box. `onSeen` is called when the reveal starts. */
export function useBoxReveal(
  result: GiftOpenAnswer | null,
  plan: RevealPlan | null,
  onSeen: () => void,
) {
  const reduceMotion = useReduceMotion();
  const [skipped, setSkipped] = useState(false);
  const live = result !== null && !result.replayed;
  const enterMs = enterAtMs(plan, reduceMotion);
  const accentMs = enterMs + summaryRows.inMs;
  const throwsSparks = live && giftLoudness(result) === 'medium' && !reduceMotion;
  const endMs = Math.max(
    plan?.endMs ?? 0,
    accentMs + duration.base,
    throwsSparks ? sparksEndMs : 0,
  );

  const ended = useElapsed(live, endMs) || skipped;
  const keysShown = useElapsed(live, enterMs);
  const playing = live && !ended;

  const seen = useEffectEvent(onSeen);
  useEffect(() => {
    if (!result) return;
    seen();
    if (result.replayed || giftLoudness(result) !== 'loud') return;
    soundCelebrateNew();
    hapticCelebrateSuccess();
  }, [result]);

  const played: RevealState = ended ? 'finished' : 'playing';
  return {
    state: live ? played : ('still' as const),
    playing,
    finish: () => setSkipped(true),
    enterMs,
    accentMs,
    throwsSparks: throwsSparks && playing,
    keysShown: !playing || keysShown,
  };
}

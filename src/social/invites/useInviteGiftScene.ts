import { useEffect, useState } from 'react';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { soundCelebrateAssembled } from '@/foundation/sounds';
import { useElapsed } from '@/foundation/useElapsed';
import { reveal } from '@/tokens/reveal';

export type InviteGiftPhase = 'closed' | 'opening' | 'open';

const { revealMs, lineMs } = reveal.inviteGift;
const { staggerMs, inMs } = reveal.summaryRows;
const { count, staggerMs: sparkMs, lifeMs } = reveal.sparks.large;
const endMs = Math.max(lineMs + staggerMs + inMs, revealMs + count * sparkMs + lifeMs);

/** Phases of the gift screen: closed box, opening, all contents. The player can skip to the end. */
export function useInviteGiftScene() {
  const [opened, setOpened] = useState(false);
  const [skipped, setSkipped] = useState(false);
  const look = useElapsed(opened, revealMs) || skipped;
  const words = useElapsed(opened, lineMs) || skipped;
  const ended = useElapsed(opened, endMs) || skipped;
  useEffect(() => {
    if (!look) return;
    soundCelebrateAssembled();
    hapticCelebrateSuccess();
  }, [look]);
  const phase: InviteGiftPhase = opened ? (ended ? 'open' : 'opening') : 'closed';
  return {
    phase,
    /** The parts that are visible so far. */
    seen: { look, words },
    open: () => setOpened(true),
    finish: () => setSkipped(true),
  };
}

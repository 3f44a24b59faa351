import { useRef, useState } from 'react';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { soundCelebrateAssembled } from '@/foundation/sounds';
import { useTimedCallbacks } from '@/reveal/useTimedCallbacks';
import { reveal } from '@/tokens/reveal';

export type InviteGiftPhase = 'closed' | 'opening' | 'open';

const { revealMs, lineMs } = reveal.inviteGift;
const { staggerMs, inMs } = reveal.summaryRows;
const { count, staggerMs: sparkMs, lifeMs } = reveal.sparks.large;
const endMs = Math.max(lineMs + staggerMs + inMs, revealMs + count * sparkMs + lifeMs);

/** Phases of the gift screen: closed box, opening, all contents. The player can skip to the end. */
export function useInviteGiftScene(onOpen: () => void) {
  const [phase, setPhase] = useState<InviteGiftPhase>('closed');
  /** The parts that are visible so far. */
  const [seen, setSeen] = useState({ look: false, words: false });
  const celebrated = useRef(false);

  const showLook = () => {
    setSeen((now) => ({ ...now, look: true }));
    if (celebrated.current) return;
    celebrated.current = true;
    soundCelebrateAssembled();
    hapticCelebrateSuccess();
  };
  const finish = () => {
    showLook();
    setSeen({ look: true, words: true });
    setPhase('open');
  };
  useTimedCallbacks(
    [
      [revealMs, showLook],
      [lineMs, () => setSeen({ look: true, words: true })],
      [endMs, finish],
    ],
    phase === 'opening',
  );

  return {
    phase,
    seen,
    finish,
    open: () => {
      if (phase !== 'closed') return;
      setPhase('opening');
      onOpen();
    },
  };
}

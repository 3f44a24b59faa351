import { useEffect, useState } from 'react';
import { reveal } from '@/tokens/reveal';
import type { GiftScreenState } from './boxState';

/** Whether the player has lifted the lid. It comes back on when there is nothing to be seen yet. */
export function useLid(phase: GiftScreenState['phase']) {
  const [lifted, setLifted] = useState(false);
  const [isOff, setOff] = useState(false);
  const isHere = phase === 'opened';
  useEffect(() => {
    if (!lifted || !isHere) return;
    const timer = setTimeout(() => setOff(true), reveal.inviteGift.revealMs);
    return () => {
      clearTimeout(timer);
      setOff(false);
    };
  }, [lifted, isHere]);
  const stays = phase !== 'error' && phase !== 'tomorrow';
  return {
    lifted: lifted && stays,
    /** What is in the box takes its place. */
    givesWay: lifted && isHere,
    /** What is in the box can be seen; also when it was opened some other time. */
    isOff: isOff || !lifted,
    lift: () => setLifted(true),
    putBack: () => setLifted(false),
  };
}

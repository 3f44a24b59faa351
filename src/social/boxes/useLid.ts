import { useEffect, useState } from 'react';
import { reveal } from '@/tokens/reveal';
import type { GiftScreenState } from './boxState';

/**
 * Whether the player has lifted the lid. The lid closes again if the contents cannot be shown yet.
 */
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
    /** The contents replace the box. */
    givesWay: lifted && isHere,
    /** The contents are visible, or were seen earlier. */
    isOff: isOff || !lifted,
    lift: () => setLifted(true),
    putBack: () => setLifted(false),
  };
}

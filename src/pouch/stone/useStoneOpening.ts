import { useState } from 'react';
import { guestWallKnown } from '@/asks/guestWallStore';
import type { PouchStone, StoneRock } from '@/contract/pouch';
import { openLoginWall, useLoginRetryHandler } from '@/session/loginWall';
import { usePouch } from '@/study/pouchQuery';
import { openStone } from '@/study/seenRequestActions';
import { stoneOpenFailure } from '@/study/stoneResult';
import { unseenStone } from '@/study/unseenStore';
import { useCrustRequest } from '@/study/useCrustRequest';

/** The stone as it was when the screen opened: an opened stone disappears from the pouch. */
type HeldStone = { stone: PouchStone; here: StoneRock | null };

function useHeldStone(stoneId: string): HeldStone | null {
  const [held, setHeld] = useState<HeldStone | null>(() => {
    const { stone, here = null } = unseenStone(stoneId) ?? {};
    return stone ? { stone, here } : null;
  });
  const pouch = usePouch().data?.pouch;
  const stone = held ? null : pouch?.stones.find(({ id }) => id === stoneId);
  if (stone && pouch) setHeld({ stone, here: pouch.here });
  return held;
}

/**
 * Requests a stone's content once: at the first touch of its crust, or when the player presses the
 * clean button. `onGone` is called if the stone no longer exists.
 */
export function useStoneOpening(stoneId: string, onGone: () => void) {
  const held = useHeldStone(stoneId);
  const request = useCrustRequest({
    known: unseenStone(stoneId)?.answer,
    ask: () => openStone({ stoneId, stone: held?.stone ?? null, here: held?.here ?? null }),
    failureOf: stoneOpenFailure,
    onGone,
  });

  /** False if the login wall has opened, because the guest's trial is over. */
  const ask = (): boolean => {
    if (!request.answer && guestWallKnown()) {
      openLoginWall({ action: 'openStone', params: { stoneId } });
      request.bringBack();
      return false;
    }
    request.touch();
    return true;
  };

  const clean = () => {
    if (ask()) request.sweep();
  };

  useLoginRetryHandler('openStone', ({ params }) => {
    if (typeof params.stoneId !== 'string' || params.stoneId === stoneId) clean();
  });

  return { ...request, held, touch: ask, clean };
}

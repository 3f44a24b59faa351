import { useState } from 'react';
import { guestWallKnown } from '@/asks/guestWallStore';
import type { PouchStone, StoneRock } from '@/contract/pouch';
import { openLoginWall, useLoginRetryHandler } from '@/session/loginWall';
import { openStone } from '@/study/openStoneActions';
import { usePouch } from '@/study/pouchQuery';
import { stoneOpenFailure } from '@/study/stoneResult';
import { unseenStone } from '@/study/unseenStonesStore';
import { useCrustRequest } from '@/study/useCrustRequest';

/** The stone as it was when the screen first saw it: the pouch loses it as soon as it is open. */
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
 * Asks the server, once, what is inside a stone: at the first touch of its crust, or when the player has
 * the app clean it. `onGone`: the stone is no longer there.
 */
export function useStoneOpening(stoneId: string, onGone: () => void) {
  const held = useHeldStone(stoneId);
  const request = useCrustRequest({
    known: unseenStone(stoneId)?.answer,
    ask: () => openStone({ stoneId, stone: held?.stone ?? null, here: held?.here ?? null }),
    failureOf: stoneOpenFailure,
    onGone,
  });

  /** False when a guest whose trial is over has to sign in first. */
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

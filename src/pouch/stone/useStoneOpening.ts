import { useEffect, useRef, useState } from 'react';
import { ApiError, isLoginRequiredError, PlayerChangedError } from '@/api/apiErrors';
import { guestWallKnown } from '@/asks/guestWallStore';
import type { PouchStone, StoneOpenAnswer, StoneRock } from '@/contract/pouch';
import { openLoginWall, useLoginRetryHandler } from '@/session/loginWall';
import { openStone } from '@/study/openStoneActions';
import { usePouch } from '@/study/pouchQuery';
import { stoneOpenFailure } from '@/study/stoneResult';
import { unseenStone } from '@/study/unseenStonesStore';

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
  const [answer, setAnswer] = useState<StoneOpenAnswer | null>(
    () => unseenStone(stoneId)?.answer ?? null,
  );
  const [phase, setPhase] = useState<'idle' | 'pending' | 'error'>('idle');
  const [asked, setAsked] = useState(false);
  const [sweepToken, setSweepToken] = useState(0);
  const [resetToken, setResetToken] = useState(0);
  const inFlight = useRef(false);
  const mounted = useRef(true);
  useEffect(() => {
    mounted.current = true;
    return () => {
      mounted.current = false;
    };
  }, []);

  const bringCrustBack = () => {
    setAsked(false);
    setResetToken((token) => token + 1);
  };

  const fail = (error: unknown) => {
    const isPlayersDoing = isLoginRequiredError(error) || error instanceof PlayerChangedError;
    const code = error instanceof ApiError ? error.code : null;
    if (!isPlayersDoing && stoneOpenFailure(code) === 'gone') return onGone();
    setPhase(isPlayersDoing ? 'idle' : 'error');
    bringCrustBack();
  };

  const open = async () => {
    if (inFlight.current || answer) return;
    inFlight.current = true;
    setPhase('pending');
    try {
      const { stone = null, here = null } = held ?? {};
      const told = await openStone({ stoneId, stone, here });
      if (!mounted.current) return;
      setAnswer(told);
      setPhase('idle');
    } catch (error) {
      if (mounted.current) fail(error);
    } finally {
      inFlight.current = false;
    }
  };

  /** False when a guest whose trial is over has to sign in first. */
  const ask = (): boolean => {
    if (!answer && guestWallKnown()) {
      openLoginWall({ action: 'openStone', params: { stoneId } });
      bringCrustBack();
      return false;
    }
    setAsked(true);
    void open();
    return true;
  };

  const clean = () => {
    if (ask()) setSweepToken((token) => token + 1);
  };

  useLoginRetryHandler('openStone', ({ params }) => {
    if (typeof params.stoneId !== 'string' || params.stoneId === stoneId) clean();
  });

  return {
    held,
    answer,
    failed: phase === 'error',
    waits: asked && phase !== 'error',
    sweepToken,
    resetToken,
    touch: ask,
    clean,
  };
}

import { useEffect, useRef, useState } from 'react';
import type { SentGift } from '@/contract/gifts';
import { hapticPartSnap } from '@/foundation/haptics';
import { gifts } from '@/tokens/screens';
import { classifyGiftRevokeError } from '../gifts/giftErrors';
import { useMyGifts } from '../gifts/giftsQuery';
import { mergePendingRows, pendingOfCard } from '../gifts/giftWording';
import { useRevokeGift } from '../gifts/sentGiftsQuery';

type Ids = ReadonlySet<string>;
const none: Ids = new Set();
const withId = (ids: Ids, id: string): Ids => new Set([...ids, id]);
const withoutId = (ids: Ids, id: string): Ids => new Set([...ids].filter((each) => each !== id));

/** The gifts of a creature that wait for friends, and taking them back one at a time. */
export function usePendingRows({ cardId, cardKey }: { cardId: string; cardKey: string }) {
  const { data: mine, isFetching, refetch } = useMyGifts({ fresh: true });
  const revoke = useRevokeGift(cardId);
  /** Their taking back was asked for: they stay in place until they have faded out. */
  const [asked, setAsked] = useState(none);
  const [leaving, setLeaving] = useState(none);
  const [takingId, setTakingId] = useState<string | null>(null);
  const isTaking = useRef(false);
  const failure = useNote();

  const pending = mine?.pending;
  const [shown, setShown] = useState<{ of?: SentGift[]; rows: SentGift[] }>({ rows: [] });
  if (pending && pending !== shown.of) {
    const rows = mergePendingRows(shown.rows, pendingOfCard(pending, cardKey), asked);
    setShown({ of: pending, rows });
  }
  const { rows } = shown;

  const takeBack = async (id: string) => {
    if (isTaking.current) return;
    isTaking.current = true;
    setTakingId(id);
    setAsked((ids) => withId(ids, id));
    try {
      await revoke.mutateAsync(id);
      hapticPartSnap();
      setLeaving((ids) => withId(ids, id));
    } catch (error) {
      setAsked((ids) => withoutId(ids, id));
      if (classifyGiftRevokeError(error) === 'offline') failure.show(id);
    } finally {
      isTaking.current = false;
      setTakingId(null);
    }
  };

  const drop = (id: string) => {
    setAsked((ids) => withoutId(ids, id));
    setLeaving((ids) => withoutId(ids, id));
    setShown((now) => ({ ...now, rows: now.rows.filter((row) => row.id !== id) }));
  };

  return {
    rows,
    phase: phaseOf(rows.length > 0, isFetching, mine !== undefined),
    takingId,
    leaving,
    failedId: failure.id,
    takeBack: (id: string) => void takeBack(id),
    drop,
    retry: () => void refetch(),
  };
}

/** "none": nothing waits any more. */
function phaseOf(hasRows: boolean, isReading: boolean, isKnown: boolean) {
  if (hasRows) return 'rows' as const;
  if (isReading) return 'loading' as const;
  return isKnown ? ('none' as const) : ('failed' as const);
}

/** On which row a note stands, for a short while. */
function useNote() {
  const [note, setNote] = useState<{ id: string } | null>(null);
  useEffect(() => {
    if (!note) return;
    const timer = setTimeout(() => setNote(null), gifts.pending.errorMs);
    return () => clearTimeout(timer);
  }, [note]);
  return { id: note?.id ?? null, show: (id: string) => setNote({ id }) };
}

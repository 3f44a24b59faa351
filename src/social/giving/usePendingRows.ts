import { useMemo, useRef, useState } from 'react';
import { hapticPartSnap } from '@/foundation/haptics';
import { classifyGiftRevokeError } from '../gifts/giftErrors';
import { useMyGifts } from '../gifts/giftsQuery';
import { pendingOfCard } from '../gifts/giftWording';
import { useRevokeGift } from '../gifts/sentGiftsQuery';
import { useListedRows, useRowNote } from '../useListedRows';

/** The unopened gifts of one creature. They are taken back one at a time. */
export function usePendingRows({ cardId, cardKey }: { cardId: string; cardKey: string }) {
  const { data: mine, isFetching, refetch } = useMyGifts({ fresh: true });
  const pending = mine?.pending;
  const waiting = useMemo(() => pending && pendingOfCard(pending, cardKey), [pending, cardKey]);
  const { rows, leaving, drop, ...list } = useListedRows(waiting ?? null);
  const revoke = useRevokeGift(cardId);
  const [takingId, setTakingId] = useState<string | null>(null);
  const isTaking = useRef(false);
  const failure = useRowNote();

  const takeBack = async (id: string) => {
    if (isTaking.current) return;
    isTaking.current = true;
    setTakingId(id);
    failure.hide();
    list.ask([id]);
    try {
      await revoke.mutateAsync(id);
      hapticPartSnap();
      list.letGo([id]);
    } catch (error) {
      if (classifyGiftRevokeError(error) === 'alreadyOpened') list.letGoOpened(id);
      else {
        list.leaveAlone();
        failure.show(id);
      }
    } finally {
      isTaking.current = false;
      setTakingId(null);
    }
  };

  return {
    rows,
    phase: phaseOf(rows.length > 0, isFetching, mine !== undefined),
    takingId,
    leaving,
    opened: list.opened,
    failedId: failure.id,
    takeBack: (id: string) => void takeBack(id),
    drop,
    retry: () => void refetch(),
  };
}

/** "none": no gift is waiting. */
function phaseOf(hasRows: boolean, isReading: boolean, isKnown: boolean) {
  if (hasRows) return 'rows' as const;
  if (isReading) return 'loading' as const;
  return isKnown ? ('none' as const) : ('failed' as const);
}

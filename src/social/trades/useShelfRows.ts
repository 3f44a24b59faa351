import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import type { SentGift } from '@/contract/gifts';
import type { TradeShelfItem } from '@/contract/trades';
import { hapticPartSnap } from '@/foundation/haptics';
import { useTimeout } from '@/foundation/useTimeout';
import { trades } from '@/tokens/screens';
import { openTradeBox } from '../boxes/openBoxActions';
import { classifyGiftRevokeError } from '../gifts/giftErrors';
import { useMyGifts } from '../gifts/giftsQuery';
import { pendingOfCard } from '../gifts/giftWording';
import { useRevokeGift } from '../gifts/sentGiftsQuery';
import { useListedRows, useRowNote } from '../useListedRows';
import { refreshIncomingTrades } from './incomingTradesQuery';
import { classifyTradeError } from './tradeFailure';
import { useTakeAllFromShelf, useTakeFromShelf, useTradeShelf } from './tradeShelfQuery';

export type TradeShelfTarget = {
  /** Null for the whole shelf. */
  cardId: string | null;
  cardKey: string | null;
  /** The creature's name. */
  name: string | null;
  /** Number of spares on the shelf, and of gifts waiting for a friend, as the caller has them. */
  onShelf: number;
  waiting: number;
};

/** A row is either a waiting gift or a spare on the shelf. */
export type ShelfSheetRow =
  { id: string; gift: SentGift; item?: undefined } | { id: string; item: TradeShelfItem };

/** All gifts and shelf spares of a creature; null until loaded. */
function useSetAside({ cardKey, waiting }: TradeShelfTarget) {
  const wantsGifts = waiting > 0 && cardKey !== null;
  const shelf = useTradeShelf();
  const gifts = useMyGifts({ fresh: true, enabled: wantsGifts });
  const items = shelf.data?.items;
  const mine = wantsGifts ? gifts.data : null;
  const rows = useMemo((): ShelfSheetRow[] | null => {
    if (!items || mine === undefined) return null;
    const pending = cardKey === null ? [] : pendingOfCard(mine?.pending, cardKey);
    const shelved = items.filter(({ genus }) => cardKey === null || genus.cardKey === cardKey);
    return [
      ...pending.map((gift) => ({ id: gift.id, gift })),
      ...shelved.map((item) => ({ id: item.sampleId, item })),
    ];
  }, [items, mine, cardKey]);
  return {
    rows,
    failed: rows === null && !shelf.isFetching && !gifts.isFetching,
    retry: () => {
      void shelf.refetch();
      if (wantsGifts) void gifts.refetch();
    },
  };
}

const all = 'all';

/** The rows of the shelf sheet, and actions to take spares back. `finish` closes the sheet. */
export function useShelfRows(
  target: TradeShelfTarget,
  finish: (then?: (() => void) | null) => void,
) {
  const aside = useSetAside(target);
  const list = useListedRows(aside.rows);
  const take = useTakeFromShelf(target.cardId);
  const takeAll = useTakeAllFromShelf();
  const revoke = useRevokeGift(target.cardId);
  const note = useRowNote();
  /** The row that is being taken back, or the whole shelf. */
  const [taking, setTaking] = useState<string | null>(null);
  const isTaking = useRef(false);
  /** Another player has already traded for it: the trade's box opens next. */
  const [traded, setTraded] = useState<{ id: string; tradeId: string | null } | null>(null);
  const shelved = list.rows.flatMap((row) => (row.item && !list.leaving.has(row.id) ? row.id : []));

  const end = useEffectEvent(finish);

  const run = async (id: string, send: () => Promise<unknown>, fail: (error: unknown) => void) => {
    if (isTaking.current || traded) return;
    isTaking.current = true;
    setTaking(id);
    note.hide();
    list.ask(id === all ? shelved : [id]);
    try {
      await send();
      hapticPartSnap();
      list.letGo(id === all ? list.rows.map((row) => row.id) : [id]);
    } catch (error) {
      fail(error);
    }
    setTaking(null);
    isTaking.current = false;
  };

  const failTake = (id: string) => (error: unknown) => {
    const failure = classifyTradeError(error);
    if (failure.kind === 'traded') return setTraded({ id, tradeId: failure.tradeId });
    list.leaveAlone();
    if (failure.kind === 'offline') note.show(id);
  };

  const showTrade = () => {
    const tradeId = traded?.tradeId;
    finish(tradeId ? () => openTradeBox(tradeId) : null);
  };
  useTimeout(showTrade, traded ? trades.shelf.tradedMs : null);

  const [openedEmpty, setOpenedEmpty] = useState<boolean | null>(null);
  if (openedEmpty === null && aside.rows) setOpenedEmpty(aside.rows.length === 0);
  const isOver = openedEmpty === false && list.rows.length === 0;
  const allLeave = list.rows.length > 0 && list.rows.every(({ id }) => list.leaving.has(id));
  useEffect(() => {
    if (isOver) end();
  }, [isOver]);

  return {
    ...aside,
    rows: list.rows,
    known: aside.rows !== null,
    /** The list was empty when the sheet opened, and still is. */
    isEmpty: openedEmpty === true && list.rows.length === 0,
    leaving: list.leaving,
    opened: list.opened,
    drop: list.drop,
    taking,
    tradedId: traded?.id ?? null,
    noteId: note.id,
    /** The sheet cannot be closed, and no other action can start. */
    busy: taking !== null || traded !== null || allLeave,
    takingAll: taking === all,
    canTakeAll: shelved.length > 0,
    takeOff: (id: string) => void run(id, () => take.mutateAsync(id), failTake(id)),
    takeBack: (id: string) =>
      void run(
        id,
        () => revoke.mutateAsync(id),
        (error) => {
          if (classifyGiftRevokeError(error) === 'alreadyOpened') return list.letGoOpened(id);
          list.leaveAlone();
          note.show(id);
        },
      ),
    takeAll: () =>
      void run(
        all,
        async () => {
          const { returned } = await takeAll.mutateAsync();
          // Missing spares have just been traded: load the trades' boxes.
          if (returned.length < shelved.length) void refreshIncomingTrades();
        },
        (error) => failTake(shelved[0] ?? '')(error),
      ),
  };
}

export type ShelfRows = ReturnType<typeof useShelfRows>;

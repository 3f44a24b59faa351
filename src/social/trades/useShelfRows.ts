import { useMemo, useState } from 'react';
import type { SentGift } from '@/contract/gifts';
import type { TradeShelfItem } from '@/contract/trades';
import { hapticPartSnap } from '@/foundation/haptics';
import { useTimeout } from '@/foundation/useTimeout';
import { gifts as sizes, trades } from '@/tokens/screens';
import { openTradeBox } from '../boxes/openBoxActions';
import { classifyGiftRevokeError } from '../gifts/giftErrors';
import { useMyGifts } from '../gifts/giftsQuery';
import { mergePendingRows, pendingOfCard } from '../gifts/giftWording';
import { useRevokeGift } from '../gifts/sentGiftsQuery';
import { useLeavingRows } from '../useLeavingRows';
import { useSheetTask } from '../useSheetTask';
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
type ShelfSheetRow =
  | { id: string; gift: SentGift; item?: undefined }
  | { id: string; gift?: undefined; item: TradeShelfItem };
const idOf = ({ id }: ShelfSheetRow) => id;
const noRows: ShelfSheetRow[] = [];
const noItems: TradeShelfItem[] = [];

/** A creature's waiting gifts and its spares on the shelf, or the whole shelf; null until loaded. */
function useSetAside({ cardKey, onShelf, waiting }: TradeShelfTarget) {
  const hasShelf = cardKey === null || onShelf > 0;
  const hasGifts = cardKey !== null && waiting > 0;
  const shelf = useTradeShelf({ enabled: hasShelf });
  const gifts = useMyGifts({ fresh: true, enabled: hasGifts });
  const items = hasShelf ? shelf.data?.items : noItems;
  const mine = hasGifts ? gifts.data : null;
  const latest = useMemo((): ShelfSheetRow[] | null => {
    if (!items || mine === undefined) return null;
    const pending = cardKey === null ? [] : pendingOfCard(mine?.pending, cardKey);
    const shelved = items.filter(({ genus }) => cardKey === null || genus.cardKey === cardKey);
    return [
      ...pending.map((gift) => ({ id: gift.id, gift })),
      ...shelved.map((item) => ({ id: item.sampleId, item })),
    ];
  }, [items, mine, cardKey]);
  return {
    latest,
    isFetching: shelf.isFetching || gifts.isFetching,
    retry: () => {
      if (hasShelf) void shelf.refetch();
      if (hasGifts) void gifts.refetch();
    },
  };
}

/** Shown in a row whose spare could not be taken back. */
type Note = {
  id: string;
  /** Another player has just received it. Otherwise there is no connection. */
  isGone: boolean;
  /** The trade that the spare was given in; null if the server does not say. */
  tradeId?: string | null;
};

function shelfNote(id: string, error: unknown): Note | null {
  const failure = classifyTradeError(error);
  if (failure.kind === 'traded') return { id, isGone: true, tradeId: failure.tradeId };
  return failure.kind === 'offline' ? { id, isGone: false } : null;
}

/** A traded spare is gone from the shelf, and its trade's box is being loaded. */
function throwUnlessTraded(error: unknown): void {
  if (classifyTradeError(error).kind !== 'traded') throw error;
}

const all = 'all';

/** The rows of the shelf sheet, and actions to take spares back. */
export function useShelfRows(target: TradeShelfTarget, onClose: () => void) {
  const { latest, isFetching, retry } = useSetAside(target);
  const take = useTakeFromShelf(target.cardId);
  const takeAll = useTakeAllFromShelf();
  const revoke = useRevokeGift(target.cardId);
  /** The row that is being taken back, or `all`. */
  const { sending: taking, start, end, finish, sheet } = useSheetTask<string>(onClose);
  /** "Take all" has succeeded: all rows fade out, and the sheet closes. */
  const [isCleared, setCleared] = useState(false);
  const { shown, leaving, drop } = useLeavingRows(
    isCleared ? noRows : (latest ?? noRows),
    idOf,
    mergePendingRows,
    taking !== null,
  );
  const shelved = shown.flatMap(({ id, item }) => (item && !leaving.has(id) ? id : []));

  const [note, setNote] = useState<Note | null>(null);
  const isTraded = note?.tradeId !== undefined;
  useTimeout(() => setNote(null), note && !isTraded ? sizes.pending.errorMs : null, note);
  const busy = taking !== null || isTraded;
  const showTrade = () => {
    const tradeId = note?.tradeId;
    finish(tradeId ? () => openTradeBox(tradeId) : null);
  };
  useTimeout(showTrade, isTraded ? trades.shelf.tradedMs : null);

  const run = async (
    id: string,
    send: () => Promise<unknown>,
    noteOf: (error: unknown) => Note | null,
  ) => {
    if (isTraded || !start(id)) return;
    setNote(null);
    try {
      await send();
      hapticPartSnap();
    } catch (error) {
      setNote(noteOf(error));
    }
    end();
  };
  const takeShelf = async () => {
    const { returned } = await takeAll.mutateAsync();
    // Missing spares have just been traded: load the trades' boxes.
    if (returned.length < shelved.length) void refreshIncomingTrades();
  };

  return {
    rows: shown.map((row) => {
      const { id } = row;
      const isLeaving = leaving.has(id);
      const noted = note?.id === id ? note : null;
      return {
        ...row,
        taking: taking === id,
        leaving: isLeaving,
        failed: noted?.isGone === false,
        gone: noted?.isGone === true,
        last: isLeaving && shown.every((other) => leaving.has(other.id)),
      };
    }),
    /** Without rows: whether they are loading, could not be loaded, or do not exist. */
    phase: phaseOf(shown.length > 0, isFetching, latest !== null),
    retry,
    finish,
    sheet: { ...sheet, locked: busy },
    /** No other action can start. */
    busy,
    takingAll: taking === all,
    canTakeAll: shelved.length > 0,
    takeOff: (id: string) =>
      void run(
        id,
        () => take.mutateAsync(id),
        (error) => shelfNote(id, error),
      ),
    takeBack: (id: string) =>
      void run(
        id,
        () => revoke.mutateAsync(id),
        (error) => ({ id, isGone: classifyGiftRevokeError(error) === 'alreadyOpened' }),
      ),
    takeAll: () => {
      let id = shelved[0] ?? '';
      const clear = async () => {
        if (target.cardKey === null) await takeShelf();
        // The server's "take all" would also take back other creatures' spares.
        else for (id of shelved) await take.mutateAsync(id).catch(throwUnlessTraded);
        setCleared(true);
      };
      void run(all, clear, (error) => shelfNote(id, error));
    },
    /** The last row closes the sheet. */
    onGone: (id: string, last: boolean) => (last ? finish() : drop(id)),
  };
}

function phaseOf(hasRows: boolean, isFetching: boolean, isKnown: boolean) {
  if (hasRows) return 'rows';
  if (isFetching) return 'loading';
  return isKnown ? 'empty' : 'failed';
}

import { useLocalSearchParams } from 'expo-router';
import { useMemo } from 'react';
import type * as release from '@/devSeams/useDevPouchCases';
import type { PouchSheet } from '@/pouch/usePouchGiving';
import { devChargePouchCase } from '../cases/chargeCases';
import { devGiftCase, isDevGiftCase } from '../cases/giftCases';
import { devPouchState, isDevPouchStudyCase } from '../cases/pouchCases';
import { devTradePouchCase, type FrozenShelf, isDevTradePouchCase } from '../cases/tradePouchCases';

export const useDevGiftCaseId: typeof release.useDevGiftCaseId = (name) =>
  isDevGiftCase(name) ? name : null;

export const useDevTradeCaseId: typeof release.useDevTradeCaseId = (name) =>
  isDevTradePouchCase(name) ? name : null;

export const useDevGiftCase: typeof release.useDevGiftCase<PouchSheet> = (caseId) =>
  useMemo(() => {
    const { sheet, pending } = devGiftCase(caseId) ?? {};
    if (pending) {
      const { target, frozen } = pending;
      return { opened: { kind: 'pending', target, frozen: frozen.takingId ? frozen : undefined } };
    }
    if (!sheet) return null;
    const { cardId, name, frozen } = sheet;
    const friend = frozen.friend === null ? null : { id: 'dev-friend-1', name: frozen.friend };
    return { opened: { kind: 'gift', cardId, name, friend, frozen } };
  }, [caseId]);

/** What is being taken off the shelf, or was traded away just before. */
const inHand = ({ takingId, tradedId }: FrozenShelf) =>
  takingId || tradedId ? { taking: takingId, tradedId, busy: true } : undefined;

export const useDevTradePouchCase: typeof release.useDevTradePouchCase<PouchSheet> = (caseId) =>
  useMemo(() => {
    const { sheet, shelf } = devTradePouchCase(caseId) ?? {};
    if (shelf)
      return { opened: { kind: 'shelf', target: shelf.target, frozen: inHand(shelf.frozen) } };
    if (!sheet) return null;
    const { cardId, name, friend, trade, frozen } = sheet;
    return { opened: { kind: 'gift', cardId, name, friend, trade, frozen } };
  }, [caseId]);

type Names = { pouchCase?: string; chargeCase?: string; giftCase?: string; tradeCase?: string };

/** A case's pouch is there at once, or in one case never. */
export const useDevPouchCase: typeof release.useDevPouchCase = (live, caseId) => {
  const { pouchCase, chargeCase, giftCase, tradeCase } = useLocalSearchParams<Names>();
  const name = caseId ?? pouchCase ?? devChargePouchCase(chargeCase);
  const pouch = useMemo(
    () => (devGiftCase(giftCase) ?? devTradePouchCase(tradeCase))?.pouch ?? devPouchState(name),
    [giftCase, tradeCase, name],
  );
  if (!pouch && !isDevPouchStudyCase(name)) return live;
  return { ...live, data: pouch, status: pouch ? 'success' : 'pending' };
};

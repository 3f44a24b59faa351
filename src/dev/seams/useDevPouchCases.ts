import { useLocalSearchParams } from 'expo-router';
import { useMemo } from 'react';
import type * as release from '@/devSeams/useDevPouchCases';
import { devChargePouchCase } from '../cases/chargeCases';
import { devGiftCase, isDevGiftCase } from '../cases/giftCases';
import { devPouchState, isDevPouchStudyCase } from '../cases/pouchCases';
import { devTradePouchCase, isDevTradePouchCase } from '../cases/tradePouchCases';

export const useDevGiftCaseId: typeof release.useDevGiftCaseId = (name) =>
  isDevGiftCase(name) ? name : null;

export const useDevTradeCaseId: typeof release.useDevTradeCaseId = (name) =>
  isDevTradePouchCase(name) ? name : null;

export const useDevGiftCase: typeof release.useDevGiftCase = (caseId) =>
  useMemo(() => {
    const { sheet, pending } = devGiftCase(caseId) ?? {};
    if (pending) return { opened: { kind: 'pending', target: pending.target } };
    if (!sheet) return null;
    const { cardId, name, frozen } = sheet;
    const friend = frozen.friend === null ? null : { id: 'dev-friend-1', name: frozen.friend };
    return { opened: { kind: 'gift', cardId, name, friend, trade: false } };
  }, [caseId]);

export const useDevTradePouchCase: typeof release.useDevTradePouchCase = (caseId) =>
  useMemo(() => {
    const { sheet, shelf } = devTradePouchCase(caseId) ?? {};
    if (shelf) return { opened: { kind: 'shelf', target: shelf.target } };
    if (!sheet) return null;
    const { cardId, name, friend, trade, frozen } = sheet;
    const shelve = frozen.stack?.shelve;
    return { opened: { kind: 'gift', cardId, name, friend, trade, shelve } };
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

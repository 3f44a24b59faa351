import { useLocalSearchParams } from 'expo-router';
import { useDevChargeCase } from '@/devSeams/useDevCharge';
import {
  useDevGiftCase,
  useDevGiftCaseId,
  useDevPouchCase,
  useDevTradeCaseId,
  useDevTradePouchCase,
} from '@/devSeams/useDevPouchCases';
import { usePouch } from '@/study/pouchQuery';
import type { PouchSheet } from './usePouchGiving';

/** The player's pouch. A developers' build may lay a case in its place, and open a sheet over it. */
export function usePouchCase() {
  const names = useLocalSearchParams<{ giftCase?: string; tradeCase?: string }>();
  useDevChargeCase(null);
  const gift = useDevGiftCase<PouchSheet>(useDevGiftCaseId(names.giftCase));
  const trade = useDevTradePouchCase<PouchSheet>(useDevTradeCaseId(names.tradeCase));
  const pouch = useDevPouchCase(usePouch(), null);
  return { pouch, opened: (gift ?? trade)?.opened ?? null };
}

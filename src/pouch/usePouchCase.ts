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

/** The player's pouch. A developers' build may lay a case in its place, and open a sheet over it. */
export function usePouchCase() {
  const names = useLocalSearchParams<{ giftCase?: string; tradeCase?: string }>();
  useDevChargeCase(null);
  const gift = useDevGiftCase(useDevGiftCaseId(names.giftCase));
  const trade = useDevTradePouchCase(useDevTradeCaseId(names.tradeCase));
  const pouch = useDevPouchCase(usePouch(), null);
  return { pouch, opened: (gift ?? trade)?.opened ?? null };
}

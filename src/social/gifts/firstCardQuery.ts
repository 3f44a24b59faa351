import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import type { MeAnswer } from '@/contract/account';
import { useLocaleStore } from '@/i18n/localeStore';
import { useSession } from '@/session/sessionStore';
import { hasFirstCard } from './firstCard';

/** True if cached data shows that the player can open boxes at once. */
export function canOpenNow(): boolean {
  const me = queryClient.getQueryData<MeAnswer>([...ME_KEY, useLocaleStore.getState().lang]);
  return useSession.getState().accessToken !== null && hasFirstCard(me);
}

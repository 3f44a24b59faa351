import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import type { MeAnswer } from '@/contract/account';
import { LeadHome } from '@/foundation/ui/LeadTo';
import { useLocaleStore } from '@/i18n/localeStore';
import { useSession } from '@/session/sessionStore';
import { openGiftBox } from '../boxes/openBoxActions';
import { normalizeGiftCode } from '../codeKinds';
import { hasFirstCard } from './firstCard';
import { captureGiftCode } from './giftsStore';

function canOpenNow(): boolean {
  const me = queryClient.getQueryData<MeAnswer>([...ME_KEY, useLocaleStore.getState().lang]);
  return useSession.getState().accessToken !== null && hasFirstCard(me);
}

/** A friend's link: its box opens at once, or over the map as soon as the player has found something. */
export function GiftLink() {
  const params = useLocalSearchParams<{ code: string | string[] }>();
  const code = normalizeGiftCode([params.code].flat()[0]);
  const [opensNow] = useState(canOpenNow);
  useEffect(() => {
    if (!code) return;
    captureGiftCode(code, 'link');
    if (opensNow) openGiftBox(code, { replace: true });
  }, [code, opensNow]);
  return code && opensNow ? null : <LeadHome />;
}

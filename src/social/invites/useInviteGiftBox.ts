import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import { readAgain } from '@/api/readAgain';
import { socialApi } from '@/api/socialApi';
import { takeInviteGift, useCurrentInviteGift } from '@/api/stores/inviteGiftStore';
import type { InviteGift } from '@/contract/invites';
import { logWalk } from '@/foundation/walkLog';
import { LOOKS_QUERY_KEY } from '@/scanner/looksQuery';

/** The server gives the look once it has been seen, and the player wears it. Never fails. */
async function markShown({ id }: InviteGift): Promise<void> {
  takeInviteGift(id);
  try {
    await socialApi.markInviteGiftShown(id);
  } catch (error) {
    logWalk('invite', `gift shown not marked: ${String(error).slice(0, 80)}`);
  }
  for (const queryKey of [ME_KEY, LOOKS_QUERY_KEY]) void readAgain(queryClient, queryKey);
}

/** The next gift that an invite has brought. */
export function useInviteGiftBox() {
  const gift = useCurrentInviteGift();
  return {
    gift,
    markShown: () => {
      if (gift) void markShown(gift);
    },
  };
}

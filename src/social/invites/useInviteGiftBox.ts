import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import { readAgain } from '@/api/readAgain';
import { socialApi } from '@/api/socialApi';
import { takeInviteGift, useCurrentInviteGift } from '@/api/stores/inviteGiftStore';
import type { InviteGift } from '@/contract/invites';
import { keepSeenIds } from '@/foundation/seenIds';
import { SEEN_INVITE_GIFTS_KEY } from '@/foundation/storageKeys';
import { logWalk } from '@/foundation/walkLog';
import { LOOKS_QUERY_KEY } from '@/scanner/looksQuery';

const { isSeen, tellSeen } = keepSeenIds(
  SEEN_INVITE_GIFTS_KEY,
  socialApi.markInviteGiftShown,
  (_, error) => logWalk('invite', `gift shown not marked: ${String(error).slice(0, 80)}`),
);

/** The server gives the look once it has been seen, and the player wears it. Never fails. */
async function markShown({ id }: InviteGift): Promise<void> {
  takeInviteGift(id);
  await tellSeen(id);
  for (const queryKey of [ME_KEY, LOOKS_QUERY_KEY]) void readAgain(queryClient, queryKey);
}

/** Gifts that still come although the player has looked into them: the server is told once more. */
export function retellSeenGifts(gifts: readonly InviteGift[]): void {
  for (const gift of gifts) if (isSeen(gift.id)) void markShown(gift);
}

/** The next gift that an invite has brought. */
export function useInviteGiftBox() {
  const next = useCurrentInviteGift();
  const gift = next && !isSeen(next.id) ? next : null;
  return {
    gift,
    markShown: () => {
      if (gift) void markShown(gift);
    },
  };
}

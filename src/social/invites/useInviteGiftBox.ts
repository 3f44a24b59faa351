import { invalidateQuery } from '@/api/invalidateQueries';
import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import { socialApi } from '@/api/socialApi';
import { takeInviteGift, useCurrentInviteGift } from '@/api/stores/inviteGiftStore';
import type { InviteGift } from '@/contract/invites';
import { createReadReceipts } from '@/foundation/readReceipts';
import { SEEN_INVITE_GIFTS_KEY } from '@/foundation/storageKeys';
import { logWalk } from '@/foundation/walkLog';
import { LOOKS_QUERY_KEY } from '@/scanner/looksQuery';

const { isSeen, tellSeen } = createReadReceipts(
  SEEN_INVITE_GIFTS_KEY,
  socialApi.markInviteGiftShown,
  (_, error) => logWalk('invite', `gift shown not marked: ${String(error).slice(0, 80)}`),
);

/**
 * Reports the gift as seen. The server then gives the look, and the player wears it. Never fails.
 */
async function markShown({ id }: InviteGift): Promise<void> {
  takeInviteGift(id);
  await tellSeen(id);
  for (const queryKey of [ME_KEY, LOOKS_QUERY_KEY]) void invalidateQuery(queryClient, queryKey);
}

/** Reports gifts again that the server still lists although the player has seen them. */
export function retellSeenGifts(gifts: readonly InviteGift[]): void {
  for (const gift of gifts) if (isSeen(gift.id)) void markShown(gift);
}

/** The next gift that the player received by an invite. */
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

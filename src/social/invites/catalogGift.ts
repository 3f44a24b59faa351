import type { Look, LooksAnswer } from '@/contract/looks';

/** The look that an invite brings to one side, among all that there are. Either form of its condition names it. */
export const catalogGift = (
  catalog: LooksAnswer | undefined,
  giftId: 'inviteFriend' | 'inviteHost',
): Look | null =>
  catalog?.looks.find(
    ({ condition }) =>
      condition.kind === giftId || (condition.kind === 'gift' && condition.giftId === giftId),
  ) ?? null;

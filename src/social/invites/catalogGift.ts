import type { Look, LooksAnswer } from '@/contract/looks';

/**
 * Finds the look that an invite gives to one side. The catalog can mark it by either form of its
 * condition.
 */
export const catalogGift = (
  catalog: LooksAnswer | undefined,
  giftId: 'inviteFriend' | 'inviteHost',
): Look | null =>
  catalog?.looks.find(
    ({ condition }) =>
      condition.kind === giftId || (condition.kind === 'gift' && condition.giftId === giftId),
  ) ?? null;

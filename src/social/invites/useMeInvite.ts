import type { MeInvite } from '@/contract/invites';
import { usePassiveMe } from '../gifts/giftsQuery';
import { useInviteStore } from './inviteStore';

/** Invites, as far as the server has told of them with the player. */
export const useMeInvite = (): MeInvite | null => usePassiveMe()?.invite ?? null;

/** Who has brought the player into the game. The phone's own memory may be of another player. */
export function useInvitedBy(): { name: string | null } | null {
  const known = useMeInvite();
  const here = useInviteStore(({ local }) => local.invitedBy);
  return known ? known.invitedBy : here;
}

import type { MeInvite } from '@/contract/invites';
import { usePassiveMe } from '../gifts/giftsQuery';
import { useInviteStore } from './inviteStore';

/** The invite data in the player's cached profile. */
export const useMeInvite = (): MeInvite | null => usePassiveMe()?.invite ?? null;

/**
 * Who invited the player. The server's data comes first: the device may have stored another
 * player's invite.
 */
export function useInvitedBy(): { name: string | null } | null {
  const known = useMeInvite();
  const here = useInviteStore(({ local }) => local.invitedBy);
  return known ? known.invitedBy : here;
}

import { useMutation, useQuery } from '@tanstack/react-query';
import type { MeAnswer } from '@/contract/account';
import type { InviteAnswer } from '@/contract/invites';
import { useLang } from '@/i18n/localeStore';
import { isAccount, useSession } from '@/session/sessionStore';
import { ME_KEY } from './meQuery';
import { queryClient } from './queryClient';
import { retryUnless } from './retryRules';
import { socialApi } from './socialApi';

const INVITE_QUERY_KEY = ['invite'] as const;

/** The player's invite code and its rewards. Guests have none. */
export function useInvite() {
  return useQuery({
    queryKey: [...INVITE_QUERY_KEY, useLang()],
    queryFn: socialApi.getInvite,
    enabled: useSession(isAccount),
    staleTime: 0,
    retry: retryUnless(403, 404),
  });
}

/** The player's invite link if it is cached, else null. */
export function knownInviteLink(): string | null {
  const answers = queryClient.getQueriesData<InviteAnswer>({ queryKey: INVITE_QUERY_KEY });
  return answers.find(([, answer]) => answer?.link)?.[1]?.link ?? null;
}

/** Marks the friends who accepted an invite as seen. */
export const useMarkInviteSeen = () =>
  useMutation({
    mutationFn: () => socialApi.markInviteSeen(),
    onSuccess: () => {
      queryClient.setQueriesData<InviteAnswer>(
        { queryKey: INVITE_QUERY_KEY },
        (answer) => answer && { ...answer, hasNew: false },
      );
      queryClient.setQueriesData<MeAnswer>({ queryKey: ME_KEY }, (me) =>
        me?.invite ? { ...me, invite: { ...me.invite, hasNew: false } } : me,
      );
    },
  });

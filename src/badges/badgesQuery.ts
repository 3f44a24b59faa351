import { useQuery } from '@tanstack/react-query';
import { api } from '@/api/api';
import { useSession } from '@/session/sessionStore';

export const BADGES_QUERY_KEY = ['badges'] as const;

export function useBadges() {
  const signedIn = useSession((session) => session.accessToken !== null);
  return useQuery({ queryKey: BADGES_QUERY_KEY, queryFn: api.getBadges, enabled: signedIn });
}

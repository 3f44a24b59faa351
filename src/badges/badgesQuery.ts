import { useQuery } from '@tanstack/react-query';
import { api } from '@/api/api';
import { useSignedIn } from '@/session/sessionStore';

export const BADGES_QUERY_KEY = ['badges'] as const;

export function useBadges() {
  const signedIn = useSignedIn();
  return useQuery({ queryKey: BADGES_QUERY_KEY, queryFn: api.getBadges, enabled: signedIn });
}

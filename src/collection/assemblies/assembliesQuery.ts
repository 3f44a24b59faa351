import { useQuery } from '@tanstack/react-query';
import { api } from '@/api/api';
import { useLocaleStore } from '@/i18n/localeStore';
import { useSession } from '@/session/sessionStore';

/**
 * The rare creatures that the player has started but not completed. Refetched by every screen that
 * mounts.
 */
export function useAssemblies() {
  const lang = useLocaleStore((state) => state.lang);
  const signedIn = useSession((session) => session.accessToken !== null);
  return useQuery({
    queryKey: ['assemblies', lang],
    queryFn: api.getAssemblies,
    staleTime: 0,
    enabled: signedIn,
  });
}

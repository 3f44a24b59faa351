import { useQuery } from '@tanstack/react-query';
import { api } from '@/api/api';
import { useLang } from '@/i18n/localeStore';
import { useSignedIn } from '@/session/sessionStore';

/**
 * The rare creatures that the player has started but not completed. Refetched by every screen that
 * mounts.
 */
export function useAssemblies() {
  const lang = useLang();
  const signedIn = useSignedIn();
  return useQuery({
    queryKey: ['assemblies', lang],
    queryFn: api.getAssemblies,
    staleTime: 0,
    enabled: signedIn,
  });
}

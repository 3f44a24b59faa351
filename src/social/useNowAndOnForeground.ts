import { useEffect, useEffectEvent } from 'react';
import { useLang } from '@/i18n/localeStore';
import { appState } from '@/platform/appState/appState';
import { useSession } from '@/session/sessionStore';

/**
 * Calls `act` as soon as there is a player, and whenever the app returns to the foreground. Calls
 * it again for another player, language or `subject`; not while `subject` is null.
 */
export function useNowAndOnForeground(act: () => void, subject: unknown = 'always'): void {
  const lang = useLang();
  const identity = useSession((session) => session.identity);
  const isPlaying = useSession(
    ({ sessionHydrated, accessToken, linking }) =>
      sessionHydrated && accessToken !== null && !linking,
  );
  const run = useEffectEvent(act);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs again for another player or language
  useEffect(() => {
    if (!isPlaying || subject === null) return;
    run();
    return appState.subscribe((state) => {
      if (state === 'active') run();
    });
  }, [isPlaying, identity, lang, subject]);
}

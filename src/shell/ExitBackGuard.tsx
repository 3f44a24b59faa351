import { router } from 'expo-router';
import { useEffect } from 'react';
import { i18n } from '@/i18n/i18n';
import { backKey } from '@/platform/backKey/backKey';
import { steadyNow } from '@/platform/clock/clock';
import { systemToast } from '@/platform/systemToast/systemToast';

const EXIT_WINDOW_MS = 2000;

/** On the root screen, the app closes only if the back button is pressed twice. */
export function ExitBackGuard() {
  useEffect(() => {
    let askedAt = 0;
    // Mounted before all screens, so its back handler is called after theirs.
    return backKey.subscribe(() => {
      if (router.canGoBack() || steadyNow() - askedAt < EXIT_WINDOW_MS) return false;
      askedAt = steadyNow();
      systemToast(i18n.t('common.pressBackAgainToExit'));
      return true;
    });
  }, []);
  return null;
}

import { useCallback, useEffect, useState } from 'react';
import type { NotifPermission } from '@/api/notifPermissionStore';
import { appState } from '@/platform/appState/appState';
import { type AccountKind, useSession } from '@/session/sessionStore';
import { askNotifPermission, readNotifPermission } from './notifPermissionActions';

/** Without a signed-in player, the app never opens the system's permission dialog. */
export const mayRequestNotificationPermission = (kind: AccountKind | null): boolean =>
  kind === 'account' || kind === 'guest';

/**
 * The notification permission for one screen, updated whenever the player returns to the app.
 * `refresh` reads it immediately. `request` resolves to true if notifications are allowed.
 */
export function useNotificationPermission() {
  const [permission, setPermission] = useState<NotifPermission>('unknown');

  const refresh = useCallback(() => {
    readNotifPermission().then(setPermission, () => {});
  }, []);
  useEffect(
    () =>
      appState.subscribe((state) => {
        if (state === 'active') refresh();
      }),
    [refresh],
  );

  const request = async (): Promise<boolean> => {
    try {
      let now = await readNotifPermission();
      const mayAsk = mayRequestNotificationPermission(useSession.getState().accountKind);
      if (now === 'undetermined' && mayAsk) now = await askNotifPermission();
      setPermission(now);
      return now === 'granted';
    } catch {
      return false;
    }
  };

  return { permission, refresh, request };
}

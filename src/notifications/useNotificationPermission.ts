import { useCallback, useEffect, useRef, useState } from 'react';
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
  const shown = useRef(true);

  const show = useCallback((now: NotifPermission) => {
    if (shown.current) setPermission(now);
    return now;
  }, []);

  const refresh = useCallback(() => {
    readNotifPermission().then(show, () => {});
  }, [show]);

  const request = useCallback(async (): Promise<boolean> => {
    try {
      const now = await readNotifPermission();
      const mayAsk = mayRequestNotificationPermission(useSession.getState().accountKind);
      const isOpen = now === 'undetermined' && mayAsk;
      return show(isOpen ? await askNotifPermission() : now) === 'granted';
    } catch {
      return false;
    }
  }, [show]);

  useEffect(() => {
    shown.current = true;
    const unsubscribe = appState.subscribe((state) => {
      if (state === 'active') refresh();
    });
    return () => {
      shown.current = false;
      unsubscribe();
    };
  }, [refresh]);

  return { permission, refresh, request };
}

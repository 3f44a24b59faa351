import { useCallback, useState } from 'react';
import { useSession } from '@/session/sessionStore';

/** The sheet that is open over a screen. It closes when another player signs in. */
export function usePlayerSheet<Sheet>() {
  const identity = useSession((session) => session.identity);
  const [opened, setOpened] = useState<{ sheet: Sheet; identity: number } | null>(null);
  return {
    sheet: opened?.identity === identity ? opened.sheet : null,
    open: useCallback(
      (sheet: Sheet) => setOpened({ sheet, identity: useSession.getState().identity }),
      [],
    ),
    close: () => setOpened(null),
  };
}

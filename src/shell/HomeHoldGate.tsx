import { usePathname } from 'expo-router';
import { useEffect } from 'react';
import { setBadgeUpsHeld } from '@/badges/badgeUpStore';
import { setToastsHeld } from '@/foundation/toastStore';
import { coachDelayMs } from '@/tokens/layout';

const isHomePath = (path: string) => path === '/pouch' || /^\/(stone|study)\//.test(path);
const tabPaths = ['/', '/collection', '/profile'];

/**
 * Delays toasts and badge plates while the pouch, a stone or a study is open, until a tab is shown
 * again.
 */
export function HomeHoldGate() {
  const path = usePathname();
  useEffect(() => {
    if (isHomePath(path)) {
      setToastsHeld(true);
      setBadgeUpsHeld(true);
    }
    if (!tabPaths.includes(path)) return;
    const release = setTimeout(() => {
      setToastsHeld(false);
      if (path === '/') setBadgeUpsHeld(false);
    }, coachDelayMs);
    return () => clearTimeout(release);
  }, [path]);
  return null;
}

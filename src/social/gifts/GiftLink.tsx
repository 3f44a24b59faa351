import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { dismissOverlays } from '@/foundation/openOverlaysStore';
import { DismissToMap } from '@/foundation/ui/DismissTo';
import { openGiftBox } from '../boxes/openBoxActions';
import { normalizeGiftCode } from '../codeKinds';
import { canOpenNow } from './giftsQuery';
import { captureGiftCode } from './giftsStore';

/** Opens a friend's gift link: at once, or over the map after the player's first find. */
export function GiftLink() {
  const params = useLocalSearchParams<{ code: string | string[] }>();
  const code = normalizeGiftCode([params.code].flat()[0]);
  const [opensNow] = useState(canOpenNow);
  useEffect(() => {
    dismissOverlays();
    if (!code) return;
    captureGiftCode(code, 'link');
    if (opensNow) openGiftBox(code, { replace: true });
  }, [code, opensNow]);
  return code && opensNow ? null : <DismissToMap />;
}

import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { dismissOverlays } from '@/foundation/openOverlaysStore';
import { DismissToMap } from '@/foundation/ui/DismissTo';
import { openGiftBox } from './boxes/openBoxActions';
import { type CodeSource, normalizeGiftCode } from './codeKinds';
import { canOpenNow } from './gifts/giftsQuery';
import { captureGiftCode } from './gifts/giftsStore';

type Props = { capture: (text: unknown, source: CodeSource) => boolean };

/** Stores the code of an opened link for later, and returns to the map. */
export function CodeLink({ capture }: Props) {
  const { code } = useLocalSearchParams<{ code: string | string[] }>();
  const text = [code].flat()[0];
  useEffect(() => {
    capture(text, 'link');
    dismissOverlays();
  }, [capture, text]);
  return <DismissToMap />;
}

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

import { useState } from 'react';
import type { ShareRequest } from '@/contract/share';
import { logWalk } from '@/foundation/walkLog';
import { type PlainShareText, sharePoster } from './sharePosterActions';

/** Shares a poster. `busy` is the state of the share button. */
export function useSharePoster() {
  const [busy, setBusy] = useState(false);
  const share = (request: ShareRequest, plainText: PlainShareText) =>
    void sharePoster(request, plainText, setBusy).catch((error) =>
      logWalk('share', `sheet failed ${error}`),
    );
  return { busy, share };
}

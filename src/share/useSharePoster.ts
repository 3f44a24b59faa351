import { useCallback, useState } from 'react';
import type { ShareRequest } from '@/contract/share';
import { logWalk } from '@/foundation/walkLog';
import { type PlainShareText, sharePoster } from './sharePosterActions';

/** Shows something to a friend. `busy` is for the key that was pressed. */
export function useSharePoster() {
  const [busy, setBusy] = useState(false);
  const share = useCallback(
    (request: ShareRequest, plainText: PlainShareText) =>
      void sharePoster(request, plainText, setBusy).catch((error) =>
        logWalk('share', `sheet failed ${error}`),
      ),
    [],
  );
  return { busy, share };
}

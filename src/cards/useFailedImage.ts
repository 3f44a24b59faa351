import { useEffect, useState } from 'react';
import { onServerReturn } from '@/api/serverReturn';
import { network } from '@/platform/network/network';

/**
 * `failed` is true if the image could not be loaded. It becomes false when the network or the
 * server returns, so that the image is requested again.
 */
export function useFailedImage(image: unknown) {
  const [failedImage, setFailedImage] = useState<unknown>(null);
  const failed = image !== null && image === failedImage;
  useEffect(() => {
    if (!failed) return;
    const retry = () => setFailedImage(null);
    const ends = [onServerReturn(retry), network.subscribe((online) => online && retry())];
    return () => {
      for (const end of ends) end();
    };
  }, [failed]);
  return { failed, onError: () => setFailedImage(image) };
}

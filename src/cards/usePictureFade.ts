import { useState } from 'react';
import { Animated } from 'react-native';
import { fadeTo } from '@/foundation/ui/motion';
import { isPictureSeen, notePictureSeen } from './seenPictures';
import { useFailedImage } from './useFailedImage';

/**
 * Fades an image in over its placeholder. An image that was loaded before is opaque from the first
 * render, so its placeholder can be left out. Change the React `key` of the calling component
 * together with the image.
 */
export function usePictureFade(url: string | null, ms: number) {
  const [stands] = useState(() => url !== null && isPictureSeen(url));
  const [opacity] = useState(() => new Animated.Value(stands ? 1 : 0));
  const { failed, onError } = useFailedImage(url);
  return {
    opacity,
    /** True if the image hides the placeholder completely. */
    covers: stands && !failed,
    failed,
    picture: {
      // Disables Android's own fade, which would run as well.
      fadeDuration: 0,
      onLoad: () => {
        if (stands) return;
        if (url !== null) notePictureSeen(url);
        fadeTo(opacity, 1, ms).start();
      },
      onError,
    },
  };
}

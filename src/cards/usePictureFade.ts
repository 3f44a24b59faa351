import { useState } from 'react';
import { Animated } from 'react-native';
import { fadeTo } from '@/foundation/ui/motion';
import { isPictureSeen, notePictureSeen } from './seenPictures';

/**
 * Brings a picture in over what stands for it. One that has been seen stands there from the start; what is
 * under it then need not be drawn. Give the view that uses it a new key with a new picture.
 */
export function usePictureFade(url: string | null, ms: number) {
  const [stands] = useState(() => url !== null && isPictureSeen(url));
  const [opacity] = useState(() => new Animated.Value(stands ? 1 : 0));
  const [failed, setFailed] = useState(false);
  return {
    opacity,
    /** Nothing of what stands for the picture can be seen. */
    covers: stands && !failed,
    failed,
    picture: {
      // The phone's own fade would come on top.
      fadeDuration: 0,
      onLoad: () => {
        if (stands) return;
        if (url !== null) notePictureSeen(url);
        fadeTo(opacity, 1, ms).start();
      },
      onError: () => setFailed(true),
    },
  };
}

import { domToBlob } from 'modern-screenshot';
import type { CaptureView } from './captureTypes';

export const captureView: CaptureView = async (view, { width, height, quality }) => {
  const element = view as unknown as HTMLElement;
  const { offsetWidth, offsetHeight } = element;
  const picture = await domToBlob(element, {
    type: 'image/jpeg',
    quality,
    width: offsetWidth,
    height: offsetHeight,
    // Drawn anew at the picture's size: the screen's own pixels would be blurred.
    scale: Math.max(width / offsetWidth, height / offsetHeight),
  });
  const uri = URL.createObjectURL(picture);
  return { uri, release: () => URL.revokeObjectURL(uri) };
};

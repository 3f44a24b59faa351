import type { HostInstance } from 'react-native';
import { captureView } from '@/platform/capture/capture';
import { cacheFolder } from '@/platform/files/cacheFiles';
import { share } from '@/tokens/share';

const { canvas, k, quality } = share.poster;

const folder = cacheFolder('share');

export const dropSharedPictures = (): void => folder.empty();

/** Captures the view as an image file in the cache. Replaces the previous image. */
export async function captureToCache(view: HostInstance): Promise<string> {
  const size = { width: canvas.width * k, height: canvas.height * k };
  const picture = await captureView(view, { ...size, quality });
  try {
    folder.empty();
    return await folder.takeIn(picture.uri, `poster-${Date.now()}.jpg`);
  } finally {
    picture.release();
  }
}

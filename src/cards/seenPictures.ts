import { Image } from 'react-native';

/** Images loaded since the app started. They are in the image cache and appear at once. */
const seen = new Set<string>();
const asked = new Set<string>();

export const isPictureSeen = (url: string): boolean => seen.has(url);
export const notePictureSeen = (url: string): void => void seen.add(url);

/** Prefetches images that will soon be shown, each one once. */
export function fetchPicturesAhead(urls: readonly (string | null)[]): void {
  for (const url of urls) {
    if (!url || seen.has(url) || asked.has(url)) continue;
    asked.add(url);
    Image.prefetch(url).then(
      () => notePictureSeen(url),
      () => asked.delete(url),
    );
  }
}

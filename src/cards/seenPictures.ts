import { Image } from 'react-native';

/** Pictures that have been loaded since the app started: the phone has them at hand. */
const seen = new Set<string>();
const asked = new Set<string>();

export const isPictureSeen = (url: string): boolean => seen.has(url);
export const notePictureSeen = (url: string): void => void seen.add(url);

/** Loads pictures that are about to be shown, each once. Some creatures have none. */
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

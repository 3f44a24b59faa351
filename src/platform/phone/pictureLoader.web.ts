/**
 * Replaces react-native-web's image loader (see `metro.config.js`). The original reports
 * even a prefetched image as loaded only after a delay, and re-renders twice meanwhile. This one
 * reports it immediately, as on a phone.
 */
import ImageLoader from 'react-native-web/dist/modules/ImageLoader';

const load: typeof ImageLoader.load = (uri, onLoad, onError) => {
  const isHere = !uri.startsWith('data:') && ImageLoader.has(uri);
  if (isHere) onLoad({ nativeEvent: {} });
  // Still load it: the browser may have dropped it from its cache.
  return ImageLoader.load(uri, isHere ? () => {} : onLoad, onError);
};

export default { ...ImageLoader, load };

/**
 * What the browser build's `Image` loads with. By itself it tells of a picture only after a while, even when that
 * has been fetched ahead, and draws itself twice more meanwhile. The bundler puts this file in its place: such a
 * picture is simply there, as on a phone.
 */
import ImageLoader from 'react-native-web/dist/modules/ImageLoader';

const load: typeof ImageLoader.load = (uri, onLoad, onError) => {
  const isHere = !uri.startsWith('data:') && ImageLoader.has(uri);
  if (isHere) onLoad({ nativeEvent: {} });
  // It may be gone all the same.
  return ImageLoader.load(uri, isHere ? () => {} : onLoad, onError);
};

export default { ...ImageLoader, load };

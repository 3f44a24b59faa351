import { Images } from '@maplibre/maplibre-react-native';
import { useMemo } from 'react';
import type { MapImagesProps } from './mapTypes';

export function MapImages({ images }: MapImagesProps) {
  const sources = useMemo(
    () =>
      Object.fromEntries(
        Object.entries(images).map(([name, image]) => [
          name,
          typeof image === 'number' ? image : { source: image },
        ]),
      ),
    [images],
  );
  return <Images images={sources} />;
}

import { Asset } from 'expo-asset';
import type { Map as LibraryMap } from 'maplibre-gl';
import { useEffect } from 'react';
import { useMapStage } from './mapStage.web';
import type { MapImage, MapImagesProps } from './mapTypes';

async function addImage(map: LibraryMap, name: string, image: MapImage): Promise<void> {
  const asset = typeof image === 'number' ? Asset.fromModule(image) : null;
  const { uri } = asset ?? (image as { uri: string });
  const picture = await createImageBitmap(await (await fetch(uri)).blob());
  const pixelRatio = asset
    ? picture.width / (asset.width ?? picture.width)
    : (image as { scale: number }).scale;
  if (!map.hasImage(name)) map.addImage(name, picture, { pixelRatio });
}

export function MapImages({ images }: MapImagesProps) {
  const { map } = useMapStage();
  useEffect(() => {
    for (const [name, image] of Object.entries(images)) {
      if (map.hasImage(name)) continue;
      // Signs whose picture cannot be loaded are drawn without it.
      addImage(map, name, image).catch(() => {});
    }
  }, [map, images]);
  return null;
}

import { Asset } from 'expo-asset';
import type { Map as LibraryMap } from 'maplibre-gl';
import { useEffect, useState } from 'react';
import { useMapContext } from './mapStage.web';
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

/** How long signs wait for their images, which often load later than the signs. */
const patienceMs = 1500;

function createWait() {
  let end = () => {};
  const over = new Promise<void>((resolve) => {
    end = resolve;
  });
  setTimeout(end, patienceMs);
  return { over, end };
}

export function MapImages({ images }: MapImagesProps) {
  const { map } = useMapContext();
  const [wait] = useState(createWait);
  useEffect(() => {
    map.setMissingStyleImageResolver(() => wait.over);
  }, [map, wait]);
  useEffect(() => {
    const missing = Object.entries(images).filter(([name]) => !map.hasImage(name));
    if (missing.length === 0) return;
    // Signs whose image fails to load are drawn without it.
    const added = missing.map(([name, image]) => addImage(map, name, image));
    Promise.allSettled(added).then(wait.end);
  }, [map, images, wait]);
  return null;
}

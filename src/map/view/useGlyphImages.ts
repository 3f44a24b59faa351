import { useEffect, useState } from 'react';
import { useTimeout } from '@/foundation/useTimeout';
import { glyphImage } from '@/platform/map/glyphImage';
import type { MapImage } from '@/platform/map/mapTypes';
import { glyphPictures } from './mapImageNames';

type Images = Record<string, MapImage>;

async function drawAll(): Promise<Images> {
  const images: Images = {};
  await Promise.all(
    glyphPictures.map(async ([name, ...glyph]) => {
      const image = await glyphImage(...glyph);
      if (image) images[name] = image;
    }),
  );
  return images;
}

let drawn: Promise<Images> | null = null;

/** Rendered once. A failure is not cached, so the next map tries again. */
function loadGlyphImages(): Promise<Images> {
  drawn ??= drawAll().catch(() => {
    drawn = null;
    return {};
  });
  return drawn;
}

export const noImages: Images = {};
/** How long signs wait for their images, in case they are never rendered. */
const patienceMs = 1500;

/**
 * The images, or null while they are being rendered. Signs must not be on the map before them:
 * MapLibre Native may leave out their icons until their data changes.
 */
export function useGlyphImages(): Images | null {
  const [images, setImages] = useState<Images | null>(null);
  useEffect(() => {
    loadGlyphImages().then(setImages);
  }, []);
  // On a busy phone, this can run after the images have arrived, but before they render.
  useTimeout(() => setImages((arrived) => arrived ?? noImages), images ? null : patienceMs);
  return images;
}

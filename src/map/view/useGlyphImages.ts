import { useEffect, useState } from 'react';
import { glyphImage } from '@/platform/map/glyphImage';
import type { MapImage } from '@/platform/map/mapTypes';
import { glyphPictures } from './mapImageNames';

type Images = Record<string, MapImage>;

async function drawAll(): Promise<Images> {
  const images: Images = {};
  for (const [name, ...glyph] of glyphPictures) {
    const image = await glyphImage(...glyph);
    if (image) images[name] = image;
  }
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

const none: Images = {};

export function useGlyphImages(): Images {
  const [images, setImages] = useState(none);
  useEffect(() => {
    loadGlyphImages().then(setImages);
  }, []);
  return images;
}

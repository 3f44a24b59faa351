import { useEffect, useRef } from 'react';
import { Image } from 'react-native';
import { resolveAssetUrl } from '@/cards/assetUrls';
import { useMapPoints } from './mapPointsStore';

const nearest = 5;

export function usePicturePrefetch(): void {
  const points = useMapPoints((held) => held.points);
  const asked = useRef(new Set<string>());
  useEffect(() => {
    const near = [...points].sort((a, b) => a.distanceMeters - b.distanceMeters).slice(0, nearest);
    for (const { location } of near) {
      const url = resolveAssetUrl(location?.imageUrl);
      if (!url || asked.current.has(url)) continue;
      asked.current.add(url);
      Image.prefetch(url).catch(() => {});
    }
  }, [points]);
}

import { useLocalSearchParams } from 'expo-router';
import { useEffect, useRef } from 'react';
import { pointNamed } from '@/points/pointNamed';
import { usePlayerPosition } from '@/position/playerPositionStore';
import { selectPoint } from './mapKeyActions';
import { useMapPoints } from './mapPointsStore';
import { flyTo } from './mapRequestsStore';
import { searchTerrain } from './terrainSearchActions';

type Params = {
  focusPointId?: string;
  focusToken?: string;
  camLat?: string;
  camLng?: string;
  camToken?: string;
  terrainScanToken?: string;
};

/**
 * Handles the parameters of a link or another screen: a position to show, a point to open, a
 * search.
 */
export function useMapRoute(): void {
  const params = useLocalSearchParams<Params>();
  const handledFocus = useRef<string | null>(null);
  const handledSearch = useRef<string | null>(null);

  const { camLat, camLng, camToken } = params;
  useEffect(() => {
    const lat = Number.parseFloat(camLat ?? '');
    const lng = Number.parseFloat(camLng ?? '');
    if (camToken) flyTo({ lat, lng }, camToken);
  }, [camLat, camLng, camToken]);

  const { focusPointId, focusToken = '' } = params;
  const points = useMapPoints((held) => held.points);
  useEffect(() => {
    const request = `${focusPointId}#${focusToken}`;
    const point = focusPointId && pointNamed(points, focusPointId);
    if (!point || handledFocus.current === request) return;
    handledFocus.current = request;
    selectPoint(point.id);
    flyTo(point, `focus#${request}`);
  }, [focusPointId, focusToken, points]);

  const { terrainScanToken } = params;
  const trusted = usePlayerPosition((place) => place.trusted);
  const searching = useMapPoints((held) => held.terrainSearch !== null);
  useEffect(() => {
    if (!terrainScanToken || !trusted || searching) return;
    if (handledSearch.current === terrainScanToken) return;
    handledSearch.current = terrainScanToken;
    void searchTerrain();
  }, [terrainScanToken, trusted, searching]);
}

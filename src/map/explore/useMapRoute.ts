import { useLocalSearchParams } from 'expo-router';
import { useCallback, useEffect, useRef, useState } from 'react';
import type { LatLng } from '@/points/geo';
import type { MapExplorationState } from './useMapExploration';

/** The map flies to the place whenever a request with a new token comes. */
export type FocusCamera = LatLng & { token: string };

type Params = {
  focusPointId?: string;
  focusToken?: string;
  camLat?: string;
  camLng?: string;
  camToken?: string;
  terrainScanToken?: string;
};

type Actions = { selectPoint: (id: string) => void; searchTerrain: () => void };

/** What a link or another screen asks of the map: a place to show, a point to open, a search. */
export function useMapRoute(explore: MapExplorationState, { selectPoint, searchTerrain }: Actions) {
  const params = useLocalSearchParams<Params>();
  const [focusCamera, setFocusCamera] = useState<FocusCamera | null>(null);
  const flights = useRef(0);
  const handledFocus = useRef<string | null>(null);
  const handledSearch = useRef<string | null>(null);
  const { mapItems, canTerrainScan } = explore;

  const { camLat, camLng, camToken } = params;
  useEffect(() => {
    const lat = Number.parseFloat(camLat ?? '');
    const lng = Number.parseFloat(camLng ?? '');
    if (camToken && Number.isFinite(lat) && Number.isFinite(lng)) {
      setFocusCamera({ lat, lng, token: camToken });
    }
  }, [camLat, camLng, camToken]);

  const { focusPointId, focusToken = '' } = params;
  useEffect(() => {
    const request = `${focusPointId}#${focusToken}`;
    const point = focusPointId && mapItems.find(({ id }) => id === focusPointId);
    if (!point || handledFocus.current === request) return;
    handledFocus.current = request;
    selectPoint(point.id);
    setFocusCamera({ lat: point.lat, lng: point.lng, token: `focus#${request}` });
  }, [focusPointId, focusToken, mapItems, selectPoint]);

  const { terrainScanToken } = params;
  useEffect(() => {
    if (!terrainScanToken || !canTerrainScan || handledSearch.current === terrainScanToken) return;
    handledSearch.current = terrainScanToken;
    searchTerrain();
  }, [terrainScanToken, canTerrainScan, searchTerrain]);

  const flyTo = useCallback(({ lat, lng }: LatLng) => {
    flights.current += 1;
    setFocusCamera({ lat, lng, token: `cta#${flights.current}` });
  }, []);

  return { focusCamera, flyTo };
}

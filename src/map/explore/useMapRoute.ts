import { useLocalSearchParams } from 'expo-router';
import { pointNamed } from '@/points/pointNamed';
import { usePlayerPosition } from '@/position/playerPositionStore';
import { selectPoint } from './mapKeyActions';
import { useMapPoints } from './mapPointsStore';
import { flyTo } from './mapRequestsStore';
import { searchTerrain } from './terrainSearchActions';
import { useEachRequest } from './useEachRequest';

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

  const { camLat = '', camLng = '', camToken } = params;
  useEachRequest(camToken ? { token: camToken } : null, ({ token }) =>
    flyTo({ lat: Number.parseFloat(camLat), lng: Number.parseFloat(camLng) }, token),
  );

  const { focusPointId, focusToken = '' } = params;
  const points = useMapPoints((held) => held.points);
  const point = focusPointId ? pointNamed(points, focusPointId) : null;
  const focus = point && { point, token: `focus#${focusPointId}#${focusToken}` };
  useEachRequest(focus, ({ point, token }) => {
    selectPoint(point.id);
    flyTo(point, token);
  });

  const { terrainScanToken } = params;
  const trusted = usePlayerPosition((place) => place.trusted);
  const searching = useMapPoints((held) => held.terrainSearch !== null);
  const maySearch = terrainScanToken && trusted && !searching;
  useEachRequest(maySearch ? { token: terrainScanToken } : null, () => void searchTerrain());
}

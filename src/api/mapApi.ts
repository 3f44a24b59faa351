import type { TaxonId } from '@/contract/album';
import type { PlaceHereAnswer } from '@/contract/guidance';
import type {
  FootRouteAnswer,
  MapPointsAnswer,
  PositionQuality,
  ScanPreviewAnswer,
  TerrainScanAnswer,
} from '@/contract/mapPoints';
import type { WhereToLookAnswer, WhereToLookTargetAnswer } from '@/contract/whereToLook';
import { apiQuery } from './apiPath';
import { apiRequest } from './apiRequest';
import { finiteAt, type LatLng } from './finiteAt';
import { foldAnswer } from './foldAnswer';
import { applyScannerProgress, scannerLookTicket } from './stores/scannerStore';
import { applyStarterKitProgress } from './stores/starterKitStore';
import { applyWalkTaskAction } from './stores/walkTaskStore';
import { get, post, put } from './verbs';

const targetPath = '/v1/me/where-to-look/target';

async function terrainScan(
  lat: number,
  lng: number,
  quality: PositionQuality = {},
): Promise<TerrainScanAnswer> {
  const lookTicket = scannerLookTicket();
  const answer = await post<TerrainScanAnswer>('/v1/map/terrain-scan', { lat, lng, ...quality });
  foldAnswer({
    scanner: () => applyScannerProgress(answer.scanner, { source: 'terrain', lookTicket }),
    walkTask: () => applyWalkTaskAction(answer.walkTask, { source: 'terrain' }),
  });
  return answer;
}

async function getWhereToLook(taxonId: TaxonId, at?: LatLng | null): Promise<WhereToLookAnswer> {
  const lookTicket = scannerLookTicket();
  const path = `/v1/where-to-look${apiQuery({ taxonId, ...finiteAt(at) })}`;
  const answer = await get<WhereToLookAnswer>(path);
  foldAnswer({ starterKit: () => applyStarterKitProgress(answer.starterKit, lookTicket) });
  return answer;
}

async function putWhereToLookTarget(taxonId: TaxonId): Promise<WhereToLookTargetAnswer> {
  const lookTicket = scannerLookTicket();
  const answer = await put<WhereToLookTargetAnswer>(targetPath, { taxonId });
  foldAnswer({ starterKit: () => applyStarterKitProgress(answer.starterKit, lookTicket) });
  return answer;
}

export const mapApi = {
  getMapPoints: (lat: number, lng: number, radiusM = 5000) =>
    get<MapPointsAnswer>(`/v1/map-points${apiQuery({ lat, lng, radiusM })}`),
  getPlaceHere: (lat: number, lng: number) =>
    get<PlaceHereAnswer>(`/v1/place-here${apiQuery({ lat, lng })}`),
  terrainScan,
  getFootRoute: (from: LatLng, to: LatLng) =>
    get<FootRouteAnswer>(
      `/v1/map/foot-route${apiQuery({
        fromLat: from.lat,
        fromLng: from.lng,
        toLat: to.lat,
        toLng: to.lng,
      })}`,
    ),
  getScanPreview: (lat: number, lng: number) =>
    get<ScanPreviewAnswer>(`/v1/scan/preview${apiQuery({ lat, lng })}`),

  getWhereToLook,
  getWhereToLookTarget: () => get<WhereToLookTargetAnswer>(targetPath),
  putWhereToLookTarget,
  deleteWhereToLookTarget: () =>
    apiRequest<WhereToLookTargetAnswer>(targetPath, { method: 'DELETE' }),
};

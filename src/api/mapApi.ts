import type { TaxonId } from '@/contract/album';
import type { LatLng } from '@/contract/calls';
import type { PositionQuality, TerrainScanAnswer } from '@/contract/mapPoints';
import type { WhereToLookAnswer, WhereToLookTargetAnswer } from '@/contract/whereToLook';
import { applyResponse } from './applyResponse';
import { get, post, put, remove } from './client';
import { invalidateQuery } from './invalidateQueries';
import { positionParams } from './positionParams';
import { queryClient } from './queryClient';
import { applyScannerProgress, scannerLookTicket } from './stores/scannerStore';
import { applyStarterKitProgress } from './stores/starterKitStore';
import { applyWalkTaskAction } from './stores/walkTaskStore';

async function terrainScan(
  lat: number,
  lng: number,
  quality: PositionQuality = {},
): Promise<TerrainScanAnswer> {
  const lookTicket = scannerLookTicket();
  const answer = await post('/v1/map/terrain-scan', { body: { lat, lng, ...quality } });
  applyResponse({
    scanner: () => applyScannerProgress(answer.scanner, { source: 'terrain', lookTicket }),
    walkTask: () => applyWalkTaskAction(answer.walkTask, { source: 'terrain' }),
    badges: () => {
      if (answer.badgeUp?.length) void invalidateQuery(queryClient, ['badges']);
    },
  });
  return answer;
}

async function getWhereToLook(taxonId: TaxonId, at?: LatLng | null): Promise<WhereToLookAnswer> {
  const lookTicket = scannerLookTicket();
  const answer = await get('/v1/where-to-look', { query: { taxonId, ...positionParams(at) } });
  applyResponse({ starterKit: () => applyStarterKitProgress(answer.starterKit, lookTicket) });
  return answer;
}

async function putWhereToLookTarget(taxonId: TaxonId): Promise<WhereToLookTargetAnswer> {
  const lookTicket = scannerLookTicket();
  const answer = await put('/v1/me/where-to-look/target', { body: { taxonId } });
  applyResponse({ starterKit: () => applyStarterKitProgress(answer.starterKit, lookTicket) });
  return answer;
}

export const mapApi = {
  getMapPoints: (lat: number, lng: number, radiusM = 5000) =>
    get('/v1/map-points', { query: { lat, lng, radiusM } }),
  getPlaceHere: (lat: number, lng: number) => get('/v1/place-here', { query: { lat, lng } }),
  terrainScan,
  getFootRoute: (from: LatLng, to: LatLng) =>
    get('/v1/map/foot-route', {
      query: { fromLat: from.lat, fromLng: from.lng, toLat: to.lat, toLng: to.lng },
    }),
  getScanPreview: (lat: number, lng: number) => get('/v1/scan/preview', { query: { lat, lng } }),

  getWhereToLook,
  getWhereToLookTarget: () => get('/v1/me/where-to-look/target'),
  putWhereToLookTarget,
  deleteWhereToLookTarget: () => remove('/v1/me/where-to-look/target'),
};

import type { MapDrawOrder } from '@/platform/map/mapTypes';

/** The ids of the map's sources, lowest first. */
export const mapSource = {
  scanZone: 'scan-zone',
  pointSweep: 'yoth-point-scan-sweep',
  route: 'yoth-route-line',
  areasBreath: 'yoth-map-areas-breath',
  areas: 'yoth-map-areas',
  halos: 'yoth-map-points-wave',
  targetRoute: 'yoth-target-route',
  points: 'yoth-map-points',
  clusterCounts: 'yoth-map-cluster-counts',
  goal: 'yoth-map-goal',
  player: 'yoth-map-player',
  signalRings: 'yoth-map-signal-rings',
  signals: 'yoth-map-signals',
  target: 'yoth-map-target',
  revivalFlash: 'yoth-revival-flash',
  flagAppear: 'yoth-flag-appear',
  peerWaves: 'yoth-terrain-peer-waves',
  terrainWave: 'yoth-terrain-scan-wave',
  approxFix: 'yoth-approx-fix',
} as const;

/** These stay below the names of streets and places. */
const ground: ReadonlySet<string> = new Set([
  mapSource.scanZone,
  mapSource.pointSweep,
  mapSource.route,
  mapSource.areasBreath,
  mapSource.areas,
  mapSource.peerWaves,
  mapSource.terrainWave,
  mapSource.approxFix,
]);

export const mapDrawOrder: MapDrawOrder = Object.values(mapSource).map((source) => ({
  source,
  ground: ground.has(source),
}));

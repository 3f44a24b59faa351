import type { MapDrawOrder } from '@/platform/map/mapTypes';

/** Ids of the map's sources. */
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

/** Lowest first. What lies on the ground stays below the names of streets and places. */
export const mapDrawOrder: MapDrawOrder = [
  { source: mapSource.scanZone, ground: true },
  { source: mapSource.pointSweep, ground: true },
  { source: mapSource.route, ground: true },
  { source: mapSource.areasBreath, ground: true },
  { source: mapSource.areas, ground: true },
  { source: mapSource.halos },
  { source: mapSource.targetRoute },
  { source: mapSource.points },
  { source: mapSource.clusterCounts },
  { source: mapSource.goal },
  { source: mapSource.player },
  { source: mapSource.signalRings },
  { source: mapSource.signals },
  { source: mapSource.target },
  { source: mapSource.revivalFlash },
  { source: mapSource.flagAppear },
  { source: mapSource.peerWaves, ground: true },
  { source: mapSource.terrainWave, ground: true },
  { source: mapSource.approxFix, ground: true },
];

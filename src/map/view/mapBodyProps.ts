import type { LatLng } from '@/contract/calls';
import type { TerrainPulse } from '@/contract/mapPoints';
import type { MarkerPoint } from '@/points/reach';
import type { FlagAppear, FocusCamera, RevivalFlash } from '../explore/mapRequestsStore';
import type { WhereToLookFit } from '../goal/goalPointsStore';
import type { ScanZoneFeature } from './mapInputs';
import type { PointScanSweep } from './pointSweep';
import type { ResolvedMapStyle } from './resolveMapStyle';
import type { Region } from './viewGeometry';

/** Props of the map in the map tab. Requests have a token, and each token is carried out once. */
export type MapBodyProps = {
  coords: LatLng;
  regionLike: Region & { latitude: number; longitude: number };
  mapStyle: ResolvedMapStyle;
  scanZoneFeature: ScanZoneFeature | null;
  scanZoneMinZoom: number;
  scanZoneLatched?: boolean;
  points: readonly MarkerPoint[];
  /** The selected point, or else the one that the main button leads to. */
  targetId: string | null;
  goalPointIds?: ReadonlySet<string> | null;
  selectedId: string | null;
  selectedCoords: LatLng | null;
  showRouteLine: boolean;
  onSelectPoint: (id: string) => void;
  playerHeadingDeg: number | null;
  /** The position is precise, not just an area. */
  hasPreciseFix: boolean;
  approxFixRadiusM: number | null;
  /** The position is good enough to scan with. */
  routeFixTrusted: boolean;
  adminScanRangeM: number | null;
  focusCamera?: FocusCamera | null;
  whereToLookFit?: WhereToLookFit | null;
  terrainScanWaveToken?: number;
  terrainScanRadiusM?: number | null;
  terrainScanPreviousRadiusM?: number | null;
  peerTerrainPulses?: readonly TerrainPulse[];
  pointScanSweep?: PointScanSweep | null;
  revivalFlash?: RevivalFlash | null;
  flagAppear?: FlagAppear | null;
  /** A scan scene or a report covers the map, so strong signals neither appear nor disappear. */
  signalHold?: boolean;
  pointSheetOpen?: boolean;
  /** How much of the view the point sheet covers; 0 until it is measured. */
  sheetHeight?: number;
  onMapTouch?: () => void;
  /** A line of text is shown above the main button. */
  hasHint?: boolean;
};

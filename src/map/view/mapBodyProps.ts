import type { TerrainPulse } from '@/contract/mapPoints';
import type { LatLng } from '@/points/geo';
import type { MarkerPoint } from '@/points/reach';
import type { FlagAppear, FocusCamera, RevivalFlash } from '../explore/mapRequestsStore';
import type { ScanZoneFeature } from './mapInputs';
import type { PointScanSweep } from './pointSweep';
import type { ResolvedMapStyle } from './resolveMapStyle';
import type { WhereToLookFit } from './useMapCamera';
import type { Region } from './viewGeometry';

/** What the map tab hands to its map. Requests carry a token; each is acted on once. */
export type MapBodyProps = {
  coords: LatLng;
  regionLike: Region & { latitude: number; longitude: number };
  mapStyle: ResolvedMapStyle;
  scanZoneFeature: ScanZoneFeature | null;
  scanZoneMinZoom: number;
  scanZoneLatched?: boolean;
  points: readonly MarkerPoint[];
  /** The selected point, else the one that the main button leads to. */
  targetId: string | null;
  goalPointIds?: ReadonlySet<string> | null;
  selectedId: string | null;
  selectedCoords: LatLng | null;
  showRouteLine: boolean;
  onSelectPoint: (id: string) => void;
  playerHeadingDeg: number | null;
  /** The position is a place, and not only an area. */
  hasPreciseFix: boolean;
  approxFixRadiusM: number | null;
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
  /** A scan scene or a report covers the map: nothing new appears on it meanwhile. */
  signalHold?: boolean;
  pointSheetOpen?: boolean;
  /** How much of the view the point sheet covers; 0 until that is known. */
  sheetHeight?: number;
  onMapTouch?: () => void;
  /** A line of text stands above the main button. */
  hasHint?: boolean;
};

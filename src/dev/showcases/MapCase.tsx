import { useEffect } from 'react';
import { api } from '@/api/api';
import { applyScanNewbieDay } from '@/api/stores/newbieWeekStore';
import type { MeAnswer } from '@/contract/account';
import type { MapPoint, MapPointsAnswer } from '@/contract/mapPoints';
import { mapPointsLoader } from '@/map/explore/mapPointsActions';
import { setSelectedId } from '@/map/explore/selectionStore';
import { closeHudSheet, openHudSheet } from '@/map/hud/hudSheetStore';
import { MapScreen } from '@/map/MapScreen';
import { usePlayerPlace } from '@/position/playerPlaceStore';
import { Case } from '../Case';
import { answerFrom } from '../caseServer';
import type { Origin } from '../cases/casePoints';
import { devChargeState } from '../cases/chargeCases';
import {
  DEV_FIRST_FINDER_POINT_ID,
  devFirstFinderMapPoints,
  devFirstFinderPoints,
  isDevFirstFinderMapCase,
  isDevFirstFinderSheetCase,
} from '../cases/firstFinderCases';
import { caseMe } from '../cases/meCase';
import { devNewbieOverride } from '../cases/newbieCases';
import { DEV_POOL_POINT_ID, devPoolPoints, isDevPoolCase } from '../cases/poolCases';
import { albumOf } from '../cases/scanAnswerParts';
import { devStrongSignalPoints } from '../cases/signalCases';

export type MapCaseNames = {
  signalCase?: string;
  poolCase?: string;
  finderCase?: string;
  chargeCase?: string;
  newbieCase?: string;
  /** How far a case that changes has come. */
  step?: string;
};

/** The points of a case around the player, and the one whose sheet is open. */
function pointsOf(names: MapCaseNames, origin: Origin): { items: MapPoint[]; open?: string } {
  const { signalCase = 'none', poolCase, finderCase } = names;
  const step = Number(names.step) || 0;
  if (isDevPoolCase(poolCase)) {
    const items = devPoolPoints(poolCase, origin, step);
    return { items: items.map((point) => ({ preview: null, ...point })), open: DEV_POOL_POINT_ID };
  }
  if (isDevFirstFinderSheetCase(finderCase)) {
    return { items: devFirstFinderPoints(finderCase, origin), open: DEV_FIRST_FINDER_POINT_ID };
  }
  if (isDevFirstFinderMapCase(finderCase)) {
    return { items: devFirstFinderMapPoints(finderCase, origin, step) };
  }
  return { items: devStrongSignalPoints(signalCase, origin, { step, stamp: step }) ?? [] };
}

function playerOf({ chargeCase, newbieCase }: MapCaseNames): MeAnswer {
  const charge = devChargeState(chargeCase)?.charge;
  const newbie = devNewbieOverride(newbieCase);
  return caseMe({
    album: newbie?.noAlbum ? null : albumOf({ key: 'Late Jurassic|MARINE|EU' }),
    newbieWeek: newbie?.week ?? null,
    ...(charge && { scanCharge: charge.status === 'on' ? charge : null }),
    ...(newbie?.adminRangeM && { admin: { scanRangeRadiusM: newbie.adminRangeM } }),
  });
}

const around = (items: MapPoint[]): MapPointsAnswer => ({
  items,
  terrainPulses: null,
  nearestUnread: null,
  firstScanHere: false,
  osmFillPending: false,
});

const here = (): Origin => usePlayerPlace.getState().coords ?? { lat: 0, lng: 0 };

/** The map itself stays while one case follows another. */
export const MapCase = (names: MapCaseNames) => (
  <Case>
    <MapScreen />
    <Answers {...names} />
  </Case>
);

function Answers(names: MapCaseNames) {
  const key = JSON.stringify(names);
  const isLocated = usePlayerPlace(({ coords }) => coords !== null);
  useEffect(() => {
    const shown: MapCaseNames = JSON.parse(key);
    answerFrom({
      'GET /v1/me': playerOf(shown),
      'GET /v1/map-points': () => around(pointsOf(shown, here()).items),
    });
    if (!isLocated) return;
    mapPointsLoader.load();
    void api.getMe().then(() => showOver(shown));
  }, [key, isLocated]);
  return null;
}

/** What lies over the map, and what is still to be seen. */
function showOver(names: MapCaseNames): void {
  const newbie = devNewbieOverride(names.newbieCase);
  setSelectedId(pointsOf(names, here()).open ?? null);
  if (newbie?.openSheet) openHudSheet('week');
  else closeHudSheet();
  if (newbie?.pendingFill) {
    applyScanNewbieDay({ cell: newbie.pendingFill, gift: null }, { replayed: false });
  }
}

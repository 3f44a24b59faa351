import { useEffect } from 'react';
import { api } from '@/api/api';
import type { MeAnswer } from '@/contract/account';
import type { MapPointsAnswer } from '@/contract/mapPoints';
import { MapScreen } from '@/map/MapScreen';
import { Case } from '../Case';
import { answerFrom } from '../caseServer';
import { devChargeState } from '../cases/chargeCases';
import { caseMe } from '../cases/meCase';
import { devNewbieOverride } from '../cases/newbieCases';
import { albumOf } from '../cases/scanAnswerParts';
import type { MapCaseNames } from '../seams/useDevMapCases';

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

/** The points are those of the case, which the map lays out itself. */
const noPoints: MapPointsAnswer = {
  items: [],
  terrainPulses: null,
  nearestUnread: null,
  firstScanHere: false,
  osmFillPending: false,
};

/** The map itself stays while one case follows another. */
export const MapCase = (names: MapCaseNames) => (
  <Case answers={{ 'GET /v1/map-points': noPoints }}>
    <MapScreen />
    <Player {...names} />
  </Case>
);

function Player({ chargeCase, newbieCase }: MapCaseNames) {
  useEffect(() => {
    const me = playerOf({ chargeCase, newbieCase });
    answerFrom({ 'GET /v1/me': me, 'GET /v1/map-points': noPoints });
    void api.getMe();
  }, [chargeCase, newbieCase]);
  return null;
}

import { useEffect } from 'react';
import { api } from '@/api/api';
import { useRelaxedRangeStore } from '@/api/stores/relaxedRangeStore';
import type { MeAnswer } from '@/contract/account';
import { MapScreen } from '@/map/MapScreen';
import { Case } from '../Case';
import { answerFrom } from '../caseServer';
import { caseMe } from '../cases/meCase';
import { devNewbieOverride } from '../cases/newbieCases';
import { albumOf } from '../cases/scanAnswerParts';
import { useMapCases } from './useMapCases';

function playerOf(newbieCase: string | undefined): MeAnswer {
  const newbie = devNewbieOverride(newbieCase);
  return caseMe({
    album: newbie?.noAlbum ? null : albumOf({ key: 'Late Jurassic|MARINE|EU' }),
    newbieWeek: newbie?.week ?? null,
    ...(newbie?.adminRangeM && { admin: { scanRangeRadiusM: newbie.adminRangeM } }),
  });
}

/** The server returns no points: `useMapCases` places those of the case around the player. */
const noPoints = { 'GET /v1/map-points': {} };

type Props = { newbieCase?: string };

/** The map stays mounted while its case changes. */
export const MapCase = (props: Props) => (
  <Case answers={noPoints}>
    <MapScreen />
    <Player {...props} />
  </Case>
);

function Player({ newbieCase }: Props) {
  useMapCases();
  useEffect(() => {
    answerFrom({ 'GET /v1/me': playerOf(newbieCase), ...noPoints });
    void api.getMe();
    const enabled = Boolean(devNewbieOverride(newbieCase)?.adminRangeM);
    useRelaxedRangeStore.setState({ enabled });
  }, [newbieCase]);
  return null;
}

import { z } from 'zod';
import type {
  WhereToLookAnswer,
  WhereToLookTargetAnswer,
} from '../../src/api/records/whereToLook.ts';
import { ApiFault } from '../http/apiFault.ts';
import { endpoint } from '../http/endpoint.ts';
import { findDistance } from '../play/cards.ts';
import { advanceKit } from '../play/kit.ts';
import { siteProgress } from '../play/siteProgress.ts';
import { turnOf } from '../play/turn.ts';
import { genusById } from '../world/genera.ts';
import { sitesNear } from '../world/sites.ts';
import { positionIn } from './checks.ts';

const searchedM = 5000;
const mostSites = 450;
const mostPoints = 12;

export const whereToLookEndpoints = [
  endpoint('GET /v1/where-to-look', (call): WhereToLookAnswer => {
    const turn = turnOf(call);
    const { save } = turn;
    const genus = genusById(call.query.get('taxonId') ?? '');
    if (!genus) throw new ApiFault(404, 'TAXON_NOT_FOUND');
    const at = positionIn(call.query) ?? save.position;
    if (!at) throw new ApiFault(409, 'NO_POSITION');
    const points = sitesNear(at, searchedM, mostSites)
      .filter(({ site }) => !site.buried || save.uncovered.includes(site.id))
      .filter(({ site }) => site.ground?.layer)
      .filter(({ site }) => {
        const { candidates, state, refresh } = siteProgress(turn, site);
        const isOpen = state !== 'COMPLETED' || refresh.available;
        return isOpen && candidates.some((candidate) => candidate.genus === genus);
      })
      .map(({ site: { id, lat, lng }, distanceM }) => ({
        id,
        lat,
        lng,
        distanceM: Math.round(distanceM),
      }));
    if (save.target?.taxonId === genus.id) save.met.targetSites = points.map(({ id }) => id);
    return {
      points: points.slice(0, mostPoints),
      count: points.length,
      nearestFindKm: Math.round(findDistance(at, genus).meters / 1000),
      starterKit: null,
    };
  }),

  endpoint(
    'GET /v1/me/where-to-look/target',
    ({ player }): WhereToLookTargetAnswer => ({
      target: player.save.target,
      starterKit: null,
    }),
  ),
  endpoint(
    'PUT /v1/me/where-to-look/target',
    (call): WhereToLookTargetAnswer => {
      const turn = turnOf(call);
      const genus = genusById(call.body.taxonId);
      if (!genus) throw new ApiFault(404, 'TAXON_NOT_FOUND');
      turn.save.target = { taxonId: genus.id, suggested: false };
      return { target: turn.save.target, starterKit: advanceKit(turn, 'pickTarget') };
    },
    { body: z.object({ taxonId: z.string() }) },
  ),
  endpoint('DELETE /v1/me/where-to-look/target', ({ player }): WhereToLookTargetAnswer => {
    player.save.target = null;
    return { target: null, starterKit: null };
  }),
];

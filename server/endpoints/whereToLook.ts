import { z } from 'zod';
import type { WhereToLookTarget } from '../../src/contract/whereToLook.ts';
import { endpoint } from '../http/endpoint.ts';
import { HttpError } from '../http/httpError.ts';
import { silhouetteOf } from '../pictures/silhouettes.ts';
import { catchUp } from '../play/catchUp.ts';
import { currentTarget, isReached, sitesOf } from '../play/goals.ts';
import { advanceKit } from '../play/kit.ts';
import type { PlayerSave } from '../store/playerSave.ts';
import { genusById } from '../world/genera.ts';
import { distanceToFind } from '../world/localities.ts';
import { positionInQuery } from './checks.ts';

const mostPoints = 12;

function told(target: PlayerSave['target']): WhereToLookTarget | null {
  const genus = target && genusById(target.taxonId);
  return genus ? { ...target, silhouette: silhouetteOf(genus) } : null;
}

export const whereToLookEndpoints = [
  endpoint(
    'GET /v1/where-to-look',
    (call) => {
      const context = catchUp(call);
      const { taxonId, lat, lng } = call.query;
      const genus = genusById(taxonId);
      if (!genus) throw new HttpError(404, 'TAXON_NOT_FOUND');
      const at = lat !== undefined && lng !== undefined ? { lat, lng } : context.save.position;
      if (!at) throw new HttpError(409, 'NO_POSITION');
      const points = sitesOf(context, genus, at);
      return {
        points: points.slice(0, mostPoints),
        count: points.length,
        nearestFindKm: Math.round(distanceToFind(at, genus).meters / 1000),
        starterKit: null,
      };
    },
    {
      query: {
        taxonId: z.string(),
        lat: positionInQuery.lat.optional(),
        lng: positionInQuery.lng.optional(),
      },
    },
  ),

  endpoint('GET /v1/me/where-to-look/target', (call) => ({
    target: told(currentTarget(catchUp(call))),
    starterKit: null,
  })),
  endpoint(
    'PUT /v1/me/where-to-look/target',
    (call) => {
      const context = catchUp(call);
      const genus = genusById(call.body.taxonId);
      if (!genus) throw new HttpError(404, 'TAXON_NOT_FOUND');
      const { save } = context;
      // The player may have received the creature in the meantime.
      if (!isReached(save, genus.id)) save.target = { taxonId: genus.id, suggested: false };
      return { target: told(save.target), starterKit: advanceKit(context, 'pickTarget') };
    },
    { body: { taxonId: z.string() } },
  ),
  endpoint('DELETE /v1/me/where-to-look/target', ({ player }) => {
    const { save } = player;
    if (save.target) save.declinedTargets.push(save.target.taxonId);
    save.target = null;
    return { target: null, starterKit: null };
  }),
];

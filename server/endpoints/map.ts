import { z } from 'zod';
import type { PlaceHere } from '../../src/contract/guidance.ts';
import type { MapPoint } from '../../src/contract/mapPoints.ts';
import { endpoint } from '../http/endpoint.ts';
import { HttpError } from '../http/httpError.ts';
import { takeBadgeUps } from '../play/badgeProgress.ts';
import { catchUp } from '../play/catchUp.ts';
import { tellGains } from '../play/experience.ts';
import { mapPointOf, mostPoints, sitesOnMap, widestRadiusM } from '../play/mapPoint.ts';
import { type RequestContext, weatherNow } from '../play/requestContext.ts';
import { noteArrival, noteWay } from '../play/walks.ts';
import { advanceTask } from '../play/walkTasks.ts';
import { placeGiftSignal } from '../play/week.ts';
import { groundAt, groundSource, nearestFossilGround } from '../world/ground.ts';
import { levelOf } from '../world/levels.ts';
import { bearingDeg, distanceM, type Position, roughly } from '../world/position.ts';
import { sitesNear } from '../world/sites.ts';
import { footRoute } from '../world/town/routes.ts';
import { inQuery, latitude, longitude, positionInQuery } from './checks.ts';

const pulseLifeMs = 5000;
const pulseReachM = 5000;
const uncoverXp = 2;
const mostUncoverXp = 20;

function placeHereOf(at: Position): PlaceHere {
  const { layer } = nearestFossilGround(at).ground;
  const { interval, ageFromMa, ageToMa, envFilter } = layer!;
  const ageMa = Math.round((ageFromMa + ageToMa) * 5) / 10;
  return { epochId: interval, ageMa, ageFromMa, ageToMa, environment: envFilter };
}

const isWorthReading = ({ reading, refresh, paleo }: MapPoint): boolean =>
  paleo?.hasSomeoneToFind === true &&
  (reading?.state !== 'COMPLETED' || refresh?.available === true);

/** Phones animate a wave by the server's clock, which they know to the second. */
const nextSecond = ({ now }: RequestContext) =>
  new Date(Math.ceil(now.getTime() / 1000) * 1000).toISOString();

function pulsesNear({ game, player, now }: RequestContext, at: Position) {
  game.pulses = game.pulses.filter(
    ({ scannedAt }) => now.getTime() - Date.parse(scannedAt) < pulseLifeMs,
  );
  return game.pulses
    .filter((pulse) => pulse.playerId !== player.id && distanceM(pulse, at) <= pulseReachM)
    .map(({ scannedAt, lat, lng }) => ({ scannedAt, lat, lng }));
}

function pointsAnswer(context: RequestContext, at: Position, radiusM?: number) {
  const items = sitesOnMap(context, at, radiusM).map((near) =>
    mapPointOf(context, near.site, near.distanceM),
  );
  const point = items.find(isWorthReading);
  return {
    items,
    terrainPulses: pulsesNear(context, at),
    nearestUnread: point ? { point } : null,
    osmFillPending: false,
  };
}

const terrainScan = {
  lat: latitude,
  lng: longitude,
  accuracyM: z.number().optional(),
  mocked: z.literal(true).optional(),
};

/** Data sources that the sheet of a point shows. */
const groundNames = { en: groundSource.datasetName, ru: 'Местный мир игры (выдуман)' };
const catalogueNames = {
  en: 'Catalogue of the local game server',
  ru: 'Каталог местного сервера игры',
};

export const mapEndpoints = [
  endpoint(
    'GET /v1/map-points',
    (call) => {
      const context = catchUp(call);
      const { radiusM = widestRadiusM, ...at } = call.query;
      noteWay(context, at);
      placeGiftSignal(context, at);
      return {
        ...pointsAnswer(context, at, Math.min(radiusM, widestRadiusM)),
        firstScanHere: !context.save.firstScanDone,
        weatherNow: weatherNow(context, at),
        placeHere: placeHereOf(at),
      };
    },
    { query: { ...positionInQuery, radiusM: inQuery(z.number().positive()).optional() } },
  ),

  endpoint('GET /v1/place-here', ({ query }) => ({ placeHere: placeHereOf(query) }), {
    query: positionInQuery,
  }),

  endpoint(
    'POST /v1/map/terrain-scan',
    (call) => {
      const context = catchUp(call);
      const { save, game, player, lang } = context;
      const at = { lat: call.body.lat, lng: call.body.lng };
      const walkTask = advanceTask(context, { km: noteArrival(context, at) });
      const { viewRadiusM } = levelOf(save.totalXp);
      const known = new Set(save.uncovered);
      const found = sitesNear(at, viewRadiusM, mostPoints)
        .map(({ site }) => site)
        .filter((site) => site.buried && !known.has(site.id));
      save.uncovered.push(...found.map(({ id }) => id));
      game.pulses.push({ ...roughly(at), scannedAt: nextSecond(context), playerId: player.id });
      const { badgeUp, looks } = takeBadgeUps(context);
      const taskXp = walkTask.completedNow ? walkTask.task.xp : 0;
      const xp = taskXp + Math.min(mostUncoverXp, found.length * uncoverXp);
      const scanner = tellGains(save, xp, lang, looks);
      return {
        ...pointsAnswer(context, at),
        scanRadiusM: viewRadiusM,
        osmSuggestError: false,
        badgeUp,
        scanner,
        walkTask,
      };
    },
    { body: terrainScan },
  ),

  endpoint(
    'GET /v1/map/foot-route',
    ({ query }) => {
      const from = { lat: query.fromLat, lng: query.fromLng };
      const way = footRoute(from, { lat: query.toLat, lng: query.toLng });
      if (!way) throw new HttpError(404, 'NO_ROUTE');
      return { source: 'osrm_foot', coordinates: way.map(({ lat, lng }) => [lng, lat]) };
    },
    {
      query: {
        fromLat: inQuery(latitude),
        fromLng: inQuery(longitude),
        toLat: inQuery(latitude),
        toLng: inQuery(longitude),
      },
    },
  ),

  // Suggests a start position for the map. Positions of other players are only used for requests
  // from the same machine, since they would reveal where somebody lives.
  endpoint('GET /v1/geo/hint', ({ game, player, isLocal }) => {
    const others = isLocal ? game.players.all().reverse() : [];
    const known = [player, ...others].find(({ save }) => save.position);
    return known?.save.position ? roughly(known.save.position) : {};
  }),

  endpoint(
    'GET /v1/scan/preview',
    ({ query: at, lang }) => {
      const catalogue = { source: catalogueNames[lang] };
      const ground = groundAt(at);
      const near = nearestFossilGround(at);
      const coverage = ground?.layer
        ? null
        : {
            step: 'NEAR_LAYER',
            reason: ground ? ('FOSSIL_FREE' as const) : ('NO_AGE' as const),
            nearKm: Math.round(distanceM(at, near.at) / 100) / 10,
            bearingDeg: Math.round(bearingDeg(at, near.at)),
            rock:
              ground?.rock.environment === 'METAMORPHIC'
                ? ('METAMORPHIC' as const)
                : ground?.rock.environment === 'PLUTONIC_DEPTH'
                  ? ('PLUTONIC' as const)
                  : null,
            unitName: near.ground.interval,
            source: groundNames[lang],
            age: null,
          };
      return {
        geology: ground
          ? {
              status: 'found',
              unit: { formationName: null, nameKind: 'LITHOLOGY', name: ground.rock.lithology },
              attribution: { ...groundSource, datasetName: groundNames[lang] },
            }
          : { status: 'not_found' },
        pool: ground?.layer
          ? { status: 'ok', dataset: catalogue }
          : { status: 'empty', dataset: catalogue },
        coverage,
      };
    },
    { query: positionInQuery },
  ),
];

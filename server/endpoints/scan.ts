import { z } from 'zod';
import type { ScanAnswer } from '../../src/contract/scan.ts';
import { endpoint } from '../http/endpoint.ts';
import { HttpError } from '../http/httpError.ts';
import { arrivalOf } from '../play/badgeProgress.ts';
import { catchUp } from '../play/catchUp.ts';
import { withNames, withoutNames } from '../play/keptScans.ts';
import { checkAccount, type RequestContext } from '../play/requestContext.ts';
import { scan } from '../play/scan.ts';
import { distanceM, type Position } from '../world/position.ts';
import { type Site, siteById } from '../world/sites.ts';
import { latitude, longitude } from './checks.ts';

const scanRequest = {
  mapPointId: z.string().min(1).max(200).optional(),
  lat: latitude,
  lng: longitude,
  idempotencyKey: z.string().min(8).max(100),
  accuracyM: z.number().min(0).optional(),
  mocked: z.literal(true).optional(),
};

const mostPerMinute = 20;
const minuteMs = 60_000;
/** Number of scans before a guest has to sign in. */
const guestScans = 15;

function checkPace({ save, now }: RequestContext): void {
  const since = now.getTime() - minuteMs;
  save.recentScans = save.recentScans.filter((at) => Date.parse(at) > since);
  const [oldest] = save.recentScans;
  if (oldest && save.recentScans.length >= mostPerMinute) {
    const retryAfterSec = Math.ceil((Date.parse(oldest) - since) / 1000);
    throw new HttpError(429, 'RATE_LIMITED', { retryAfterSec });
  }
}

/** Rejects positions from a mock location app. */
function checkFix({ mocked }: { mocked?: true }): void {
  if (mocked) throw new HttpError(422, 'TRAVEL_IMPLAUSIBLE');
}

function checkWay({ save, now }: RequestContext, at: Position): void {
  const arrival = arrivalOf(save.lastScan, at, now);
  if (arrival) {
    throw new HttpError(422, 'TRAVEL_IMPLAUSIBLE', { availableAt: arrival.toISOString() });
  }
}

/** An administrator's larger range applies only if the request has its header. */
function checkReach({ save }: RequestContext, site: Site, at: Position, relaxed: boolean): void {
  const distanceMeters = Math.round(distanceM(site, at));
  const granted = relaxed ? (save.adminRangeM ?? 0) : 0;
  const radiusMeters = Math.max(site.radiusM, granted);
  if (distanceMeters > radiusMeters) {
    throw new HttpError(422, 'OUT_OF_RANGE', { distanceMeters, radiusMeters });
  }
}

function siteOf({ save }: RequestContext, mapPointId: string | undefined): Site | null {
  if (mapPointId === undefined) {
    if (save.firstScanDone) throw new HttpError(400, 'MAP_POINT_REQUIRED');
    return null;
  }
  const site = siteById(mapPointId);
  // A hidden site exists only for players who have found it.
  if (!site || (site.buried && !save.uncovered.includes(site.id))) {
    throw new HttpError(404, 'MAP_POINT_NOT_FOUND');
  }
  return site;
}

export const scanEndpoints = [
  endpoint(
    'POST /v1/scan',
    (call) => {
      const { idempotencyKey, ...request } = call.body;
      const context = catchUp(call);
      const { game, player, save, now } = context;
      const earlier = game.answers.find(player.id, idempotencyKey, request);
      if (earlier && !earlier.sameRequest) throw new HttpError(409, 'IDEMPOTENCY_KEY_REUSED');
      if (earlier) return { ...withNames(context, earlier.answer as ScanAnswer), replayed: true };

      const at = { lat: request.lat, lng: request.lng };
      const { mapPointId } = request;
      const target = mapPointId === undefined ? { here: true } : { mapPointId };
      checkAccount(context, { action: 'scanPoint', ...target });
      const site = siteOf(context, mapPointId);
      if (site) checkReach(context, site, at, call.headers['x-relaxed-range'] === '1');
      checkFix(request);
      checkWay(context, at);
      checkPace(context);

      const answer = scan(context, site, at);
      save.lastScan = { ...at, at: now.toISOString() };
      save.recentScans.push(now.toISOString());
      if (player.guest && save.tallies.scans === guestScans) save.guestDemoEnded = true;
      const kept = withoutNames(answer);
      game.answers.keep(player.id, idempotencyKey, request, kept, now.toISOString());
      return answer;
    },
    { body: scanRequest },
  ),
];

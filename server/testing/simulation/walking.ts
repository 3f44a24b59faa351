import type { MapPoint } from '../../../src/contract/mapPoints.ts';
import type { ScanAnswer, ScanRequest } from '../../../src/contract/scan.ts';
import { isKnownCode } from '../../../src/contract/unknownCode.ts';
import { pick } from '../../world/chance.ts';
import { distanceM, type Position } from '../../world/position.ts';
import { hearBadges, hearGains, hearMe, hearTask, hearWay } from './hear.ts';
import { hearScan } from './hearScan.ts';
import { newWalk } from './ledger.ts';
import { minuteMs, type Player } from './player.ts';

const walkMps = 1.3;
const scanMs = minuteMs;
const stepM = 600;
const strollM = 700;
/** Shorter steps might be GPS errors to the server, which would count only some of them. */
const surelyM = 60;
/** The server adds up shorter steps before it counts them, to ignore GPS drift. */
const countedStepKm = 0.04;
/** A walk ends after this much time without a scan or movement. */
const quietMs = 30 * minuteMs;
/** Shorter walks get no summary. */
const shortestKm = 0.1;

export function endWalk({ ledger }: Player): void {
  const { walk, xp } = ledger;
  if (walk && walk.km >= shortestKm) ledger.walked = { ...walk, xp };
  ledger.walk = null;
}

export function endQuietWalk(player: Player): void {
  const { walk } = player.ledger;
  if (walk && player.clock.now().getTime() - walk.lastAt > quietMs) endWalk(player);
}

export async function rest(player: Player, ms: number): Promise<void> {
  await player.clock.pass(ms);
  endQuietWalk(player);
}

/** Requests the points around the player. */
export async function lookAround(player: Player, radiusM: number): Promise<MapPoint[]> {
  endQuietWalk(player);
  const query = { ...player.at, radiusM };
  return (await player.phone.call('GET /v1/map-points', { query })).items;
}

/** Walks there, and returns the points on arrival. */
async function walkTo(player: Player, to: Position): Promise<MapPoint[]> {
  const { ledger, clock, at: from } = player;
  const steps = Math.max(1, Math.ceil(distanceM(from, to) / stepM));
  let seen: MapPoint[] = [];
  for (let step = 1; step <= steps; step += 1) {
    const between = (a: number, b: number) => a + ((b - a) * step) / steps;
    const next = { lat: between(from.lat, to.lat), lng: between(from.lng, to.lng) };
    await clock.pass((distanceM(player.at, next) / walkMps) * 1000 + scanMs);
    player.at = next;
    seen = await lookAround(player, 100);
    const km = distanceM(player.countedTo, next) / 1000;
    if (km < countedStepKm) continue;
    player.countedTo = next;
    ledger.km += km;
    if (!ledger.walk) continue;
    ledger.walk.km += km;
    ledger.walk.lastAt = clock.now().getTime();
  }
  return seen;
}

export async function scan(player: Player, point: MapPoint | null): Promise<ScanAnswer> {
  const { ledger, phone, clock } = player;
  endQuietWalk(player);
  const body: ScanRequest = {
    ...player.at,
    ...(point && { mapPointId: point.id }),
    idempotencyKey: `scan-${phone.key}-${ledger.scans}`,
  };
  const answer = await phone.call('POST /v1/scan', { body });
  hearWay(player, answer.walkTask);
  ledger.walk ??= newWalk(ledger);
  ledger.scans += 1;
  ledger.walk.scans += 1;
  ledger.walk.lastAt = clock.now().getTime();
  if (point) ledger.walk.points.add(point.id);
  hearScan(player, answer);
  return answer;
}

/** Checks that a scan gives what the map has shown, including the promise of a strong signal. */
async function scanPoint(player: Player, { id, ...place }: MapPoint): Promise<MapPoint[]> {
  const { agree, ledger } = player;
  const before = (await walkTo(player, place)).find((point) => point.id === id);
  agree('a point stays on the map', { map: before !== undefined, expected: true });
  if (!before) return [];
  const { preview, signal, reading } = before;
  const answer = await scan(player, before);
  agree('the creature found at a point', {
    map: preview?.next?.taxonName ?? null,
    scan: answer.sample?.name ?? null,
  });
  if (signal?.gift) ledger.signalOwed = false;
  if (signal) {
    const kept = {
      newCell: answer.album?.outcome === 'newCell' || answer.status === 'sample',
      rarePart: answer.assembly !== null,
      realFind: answer.sample?.kind === 'CONFIRMED',
    };
    agree('the scan gives what the strong signal promised', {
      [signal.promise]: isKnownCode(signal.promise, kept) && kept[signal.promise],
      yes: true,
    });
  }
  const around = await lookAround(player, strollM);
  const after = around.find((point) => point.id === id);
  const { sample } = answer;
  const listed = after?.preview?.pool.findLast(({ taxonName }) => taxonName === sample?.name);
  agree('the kind of a find', { scan: listed && sample?.kind, map: listed?.kind });
  const { candidates: _, lowTide: __, ...told } = answer.reading ?? { candidates: [] };
  if (answer.reading) agree('progress of a point', { scan: told, map: after?.reading });
  agree('scans of a point', {
    map: after?.reading?.scanCount,
    ledger: answer.reading ? (reading?.scanCount ?? 0) + 1 : undefined,
  });
  const found = Object.values(ledger.creatures).find(({ cardId }) => cardId === answer.card?.id);
  if (found) agree('copies of a creature', { card: answer.card?.copies, ledger: found.copies });
  return around;
}

async function search(player: Player): Promise<void> {
  const { phone, at, agree } = player;
  const { scanner } = await hearMe(player);
  const answer = await phone.call('POST /v1/map/terrain-scan', { body: at });
  hearWay(player, answer.walkTask);
  hearTask(player, answer.walkTask);
  hearBadges(player, answer.badgeUp);
  hearGains(player, answer.scanner);
  agree('range of a terrain search', {
    response: answer.scanRadiusM,
    scanner: scanner?.viewRadiusM,
  });
}

const isFresh = ({ reading, refresh, paleo }: MapPoint) =>
  paleo?.hasSomeoneToFind === true &&
  (reading?.state !== 'COMPLETED' || refresh?.available === true);

/** Walks from point to point, mostly to those with something left to find. */
export async function goForWalk(player: Player, points: number): Promise<void> {
  const { chance, phone, ledger, agree } = player;
  const { firstScanHere } = await phone.call('GET /v1/map-points', { query: player.at });
  agree('the first scan needs no point', { map: firstScanHere, ledger: ledger.days.size === 0 });
  if (firstScanHere) await scan(player, null);
  let around = await lookAround(player, strollM);
  for (let count = 0; count < points; count += 1) {
    if (ledger.guest && (await hearMe(player)).user.guestDemoEnded) return;
    if (chance() < 0.1) await search(player);
    const near = around.slice(0, 25).filter(({ distanceMeters: m }) => m < 1 || m > surelyM);
    const fresh = near.filter(isFresh);
    const signals = fresh.filter(({ signal }) => signal);
    const choice = chance() < 0.3 && signals.length > 0 ? signals : chance() < 0.9 ? fresh : near;
    const point = pick(choice.length > 0 ? choice : near, chance);
    if (!point) return;
    around = await scanPoint(player, point);
  }
}

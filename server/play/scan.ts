import type { Card, Tier } from '../../src/api/records/card.ts';
import type { ReadingCandidate, SiteReading } from '../../src/api/records/mapPoints.ts';
import type {
  ScanAnswer,
  ScanChargeResult,
  ScanDrum,
  ScanGeology,
  ScanSample,
} from '../../src/api/records/scan.ts';
import type { SavedSite } from '../store/playerSave.ts';
import { type Candidate, isAssembled, kindAt } from '../world/candidates.ts';
import { pick, shuffled } from '../world/chance.ts';
import { generaOfLayer, genusById } from '../world/genera.ts';
import { type Ground, groundSource, nearestFossilGround } from '../world/ground.ts';
import type { Position } from '../world/position.ts';
import type { Site } from '../world/sites.ts';
import { addToAlbum } from './albumPages.ts';
import { assemblyRecord, findDistance, groundCard, localityOf } from './cards.ts';
import { noteLayer, noteScan, takeBadgeUps } from './deeds.ts';
import { gainXp } from './experience.ts';
import { type Find, receiveCreature, receiveGroundCard, receivePart } from './finds.ts';
import { advanceKit } from './kit.ts';
import { momentOf } from './moment.ts';
import { pouchSummary, putStone, rockOfGround } from './pouch.ts';
import {
  firstFinderOf,
  poolEntry,
  previewOf,
  readingOf,
  type SiteProgress,
  siteProgress,
  visitsOf,
} from './siteProgress.ts';
import { count, newId, type Turn, weatherNow } from './turn.ts';
import { currentWalk, noteWalkScan } from './walks.ts';
import { advanceTask } from './walkTasks.ts';
import { fillWeekDay } from './week.ts';

const chargeEvery = 5;
const brightXp = 40;
const partXp = 10;
const repeatXp = 5;
const newCardXp: Record<Tier, number> = {
  COMMON: 40,
  UNCOMMON: 50,
  RARE: 80,
  VERY_RARE: 120,
  SINGULAR: 200,
};
const platesInDrum = 4;

type Outcome = Pick<
  ScanAnswer,
  'status' | 'reason' | 'sample' | 'card' | 'assembly' | 'drum' | 'album'
> & {
  xp: number;
  candidate?: ReadingCandidate;
};

const geologyOf = (ground: Ground | null): ScanGeology =>
  ground
    ? {
        status: 'found',
        age: { topMa: ground.ageToMa, bottomMa: ground.ageFromMa },
        unit: {
          name: `${ground.interval}, ${ground.rock.lithology}`,
          nameKind: 'LITHOLOGY',
          formationName: null,
          lithology: ground.rock.lithology,
        },
        environment: { kind: ground.rock.environment },
        attribution: groundSource,
      }
    : { status: 'not_found', source: groundSource.source, reason: 'unmapped' };

/** The find among other creatures that could have come up. */
function drumOf(turn: Turn, winner: Candidate, others: readonly Candidate[]): ScanDrum {
  const rest = shuffled(
    others.filter(({ genus }) => genus !== winner.genus),
    turn.chance,
  ).slice(0, platesInDrum - 1);
  const plates = shuffled([winner, ...rest], turn.chance);
  return {
    plates: plates.map((candidate) => {
      const { taxonName, vernacularName, kind, silhouette, ownedCopies } = poolEntry(
        turn,
        candidate,
      );
      return { taxonName, vernacularName, kind, silhouette, ownedCopies };
    }),
    winnerIndex: plates.indexOf(winner),
  };
}

/** Tests may wish for the next find. */
function wished(turn: Turn, candidate: Candidate): Drawn {
  const wish = turn.game.nextFind;
  const genus = wish && genusById(wish.taxonId);
  turn.game.nextFind = null;
  if (!genus) return candidate;
  const { kind = candidate.kind, finish, whole } = wish;
  return { ...candidate, genus, kind, finish, whole };
}

type Drawn = Candidate & { finish?: Tier; whole?: boolean };

function takeFind(turn: Turn, find: Find, candidate: Drawn, drum: ScanDrum): Outcome {
  const { save } = turn;
  const { genus, kind, layer } = find;
  const isNewRare = isAssembled(genus.tier) && !save.creatures[genus.id] && !candidate.whole;
  const part = isNewRare ? receivePart(turn, find) : null;
  const card = part && !part.whole ? null : receiveCreature(turn, find, part?.assembly.required);
  const isNew = card !== null && !card.isDuplicate;
  if (isNew && save.walk) save.walk.newCards.push(genus.id);
  noteLayer(turn, layer.interval, layer.ageToMa);
  if (card && save.target?.taxonId === genus.id) {
    count(save, 'foundGoals');
    save.target = null;
  }
  const sample: ScanSample = {
    id: newId('find'),
    ordinal: 1,
    candidateOrdinal: candidate.ordinal,
    kind,
    track: 'SPECIES',
    rarity: genus.tier,
    part: part && { nameKey: part.part },
    name: genus.name,
    calibrated: false,
  };
  return {
    status: card ? 'card' : 'sample',
    sample,
    ...(card ? { card } : {}),
    assembly: part && assemblyRecord(part.assembly, card?.id ?? null),
    drum,
    album: card && addToAlbum(turn, layer, genus, kind),
    xp: isNew ? newCardXp[genus.tier] : card ? repeatXp : partXp,
    candidate: {
      ordinal: candidate.ordinal,
      kind,
      track: 'SPECIES',
      rarity: genus.tier,
      samplesCollected: part ? part.assembly.parts.length : 1,
      samplesRequired: part ? part.assembly.required.length : 1,
      completed: card !== null,
      name: genus.name,
      cardKey: card?.cardKey ?? null,
    },
  };
}

function emptyOutcome({ site }: SiteProgress): Outcome {
  const reason = site.ground === null ? 'no_geology' : 'unfossiliferous_rock';
  return { status: 'no_content', reason, xp: 0 };
}

function savedSite(turn: Turn, site: Site): SavedSite {
  const { save, now } = turn;
  save.sites[site.id] ??= {
    scans: 0,
    lastScanAt: now.toISOString(),
    done: [],
    completedAt: null,
    walkedM: 0,
    revivals: 0,
    sampleDay: null,
  };
  return save.sites[site.id]!;
}

function readSite(turn: Turn, progress: SiteProgress, bright: boolean): Outcome {
  const { site, candidates, refresh } = progress;
  if (candidates.length === 0 || !site.ground?.layer) return emptyOutcome(progress);
  const saved = savedSite(turn, site);
  if (!progress.next) return { status: 'site_read', xp: 0 };
  const next = wished(turn, progress.next);
  const find: Find = {
    genus: next.genus,
    kind: next.kind,
    finish: next.finish,
    layer: site.ground.layer,
    environment: site.ground.rock.environment,
    at: { lat: site.lat, lng: site.lng },
    siteId: site.id,
    bright,
    weather: weatherNow(turn, site),
    moment: momentOf(turn, site, site),
  };
  const outcome = takeFind(turn, find, next, drumOf(turn, next, candidates));
  saved.done.push({ ordinal: next.ordinal, taxonId: next.genus.id });
  if (refresh.available) {
    saved.revivals += 1;
    turn.game.revivals.delete(site.id);
  }
  if (saved.done.length >= candidates.length) {
    saved.completedAt = turn.now.toISOString();
    saved.walkedM = 0;
  }
  return outcome;
}

/** The very first scan needs no point, and always finds something common. */
function readUnderfoot(turn: Turn, at: Position): Outcome & { ground: Ground } {
  const { ground } = nearestFossilGround(at);
  const layer = ground.layer!;
  const own = generaOfLayer(layer.id);
  const candidates = own
    .filter(({ tier }) => tier === 'COMMON')
    .map((genus, i): Candidate => ({ ordinal: i + 1, genus, kind: kindAt(at, genus) }));
  const winner = wished(turn, pick(candidates, turn.chance));
  const find: Find = {
    genus: winner.genus,
    kind: winner.kind,
    finish: winner.finish,
    layer,
    environment: ground.rock.environment,
    at,
    siteId: null,
    bright: false,
    weather: weatherNow(turn, at),
    moment: momentOf(turn, at, null),
  };
  return { ...takeFind(turn, find, winner, drumOf(turn, winner, candidates)), ground };
}

/** The first scan of a site on a day charges the scanner; the fifth is bright and brings a stone. */
function chargeUp(turn: Turn, counted: boolean, ground: Ground | null) {
  const { charge, walk } = turn.save;
  const fifth = counted && charge.lit === chargeEvery - 1;
  if (counted) charge.lit = fifth ? 0 : charge.lit + 1;
  const rock = rockOfGround(ground);
  const owed = fifth || charge.stonePending;
  const stone = owed && rock ? putStone(turn, rock) : null;
  if (owed) charge.stonePending = stone === null;
  if (stone && walk) walk.stones += 1;
  const pending = rock ? 'pendingTrayFull' : 'pendingNoRock';
  const result: ScanChargeResult = {
    counted,
    fifth,
    every: chargeEvery,
    lit: charge.lit,
    bonusXp: fifth ? brightXp : 0,
    stone: fifth ? (stone ? 'given' : pending) : null,
  };
  const pouch = pouchSummary(turn.save);
  const pouchStone = stone && { stone, count: pouch.count, cap: pouch.cap };
  return { result, pouchStone };
}

export const chargeState = ({ save }: Turn) => ({ ...save.charge, every: chargeEvery });

function noteVisit(turn: Turn, site: Site): boolean {
  const visits = visitsOf(turn, site);
  const isFirst = visits.count === 0;
  turn.game.records.put('visits', site.id, {
    count: visits.count + 1,
    firstPlayerId: isFirst ? turn.player.id : visits.firstPlayerId,
    firstAt: isFirst ? turn.now.toISOString() : visits.firstAt,
  });
  if (isFirst) turn.save.tallies.firstFinds = (turn.save.tallies.firstFinds ?? 0) + 1;
  return isFirst;
}

function nearestFind(at: Position, ground: Ground | null): ScanAnswer['nearest'] {
  const { ground: near } = nearestFossilGround(at);
  const genera = [...generaOfLayer((ground?.layer ?? near.layer!).id)];
  const closest = genera.sort(
    (a, b) => findDistance(at, a).meters - findDistance(at, b).meters,
  )[0]!;
  return {
    locality: localityOf(closest),
    distance: findDistance(at, closest),
    taxonCount: genera.filter(({ site }) => site.name === closest.site.name).length,
  };
}

function groundCards(
  turn: Turn,
  ground: Ground | null,
  progress: SiteProgress | null,
  at: Position,
) {
  const record = (card: Parameters<typeof groundCard>[1] | null): Card | null =>
    card && groundCard(turn, card);
  const site = progress?.site ?? null;
  const siteId = site?.id ?? null;
  const justRead =
    site !== null && turn.save.sites[site.id]?.completedAt === turn.now.toISOString();
  return {
    stratumCard: ground
      ? record(
          receiveGroundCard(
            turn,
            'STRATUM',
            `${ground.interval}|${ground.rock.rockKey}`,
            at,
            siteId,
          ),
        )
      : null,
    placeCard:
      site && justRead ? record(receiveGroundCard(turn, 'PLACE', site.id, at, siteId)) : null,
  };
}

/** Everything that one allowed scan changes, and its answer. Without a site: the ground underfoot. */
export function scan(turn: Turn, site: Site | null, player: Position): ScanAnswer {
  const { save, lang, now } = turn;
  const before = site && siteProgress(turn, site);
  const firstToday = site !== null && !save.today.scanned.includes(site.id);
  const lastScanAt = before?.saved?.lastScanAt ?? null;
  const newSite = site !== null && !save.met.sites?.includes(site.id);
  const bright = firstToday && save.charge.lit === chargeEvery - 1;
  noteWalkScan(turn, player, site?.id ?? null);

  const underfoot = before ? null : readUnderfoot(turn, player);
  const outcome = before ? readSite(turn, before, bright || save.week.shinyWaiting) : underfoot!;
  const ground = site ? site.ground : underfoot!.ground;
  if (outcome.card) save.week.shinyWaiting = false;
  save.firstScanDone = true;
  if (site) {
    if (firstToday) save.today.scanned.push(site.id);
    if (save.week.signalSite === site.id) save.week.signalSite = null;
    const saved = save.sites[site.id];
    if (saved) Object.assign(saved, { scans: saved.scans + 1, lastScanAt: now.toISOString() });
  }
  noteScan(turn, player, site, firstToday, lastScanAt);
  const justFound = site ? noteVisit(turn, site) : false;
  const cards = groundCards(turn, ground, before, site ?? player);

  const charge = site ? chargeUp(turn, firstToday, ground) : null;
  const task = advanceTask(turn, {
    points: firstToday ? 1 : 0,
    newPoints: newSite ? 1 : 0,
    revived: before?.refresh.available ? 1 : 0,
  });
  const week = fillWeekDay(turn);
  const badges = takeBadgeUps(turn);
  const xp =
    outcome.xp + (charge?.result.bonusXp ?? 0) + (task.completedNow ? task.task.xp : 0) + week.xp;
  const scanner = xp > 0 ? gainXp(save, xp, lang, [...badges.looks, week.look]) : null;
  const starterKit = advanceKit(turn, ...(site ? (['pointScan'] as const) : []));
  save.walk?.kitDone.push(...(starterKit.doneNow ?? []));

  const after = site && siteProgress(turn, site);
  const reading: SiteReading | null = after && readingOf(turn, after);
  const candidates = outcome.candidate ? [outcome.candidate] : [];
  return {
    status: outcome.status,
    ...(outcome.reason ? { reason: outcome.reason } : {}),
    replayed: false,
    site: {
      siteKey: site?.id ?? `here:${player.lat.toFixed(4)}:${player.lng.toFixed(4)}`,
      mapPointId: site?.id ?? null,
      lat: site?.lat ?? player.lat,
      lng: site?.lng ?? player.lng,
      playerLat: player.lat,
      playerLng: player.lng,
    },
    geology: geologyOf(ground),
    layerStats: null,
    ...(outcome.sample ? { sample: outcome.sample, drum: outcome.drum } : {}),
    ...(outcome.card ? { card: outcome.card } : {}),
    assembly: outcome.assembly ?? null,
    ...cards,
    nearest: outcome.status === 'no_content' ? nearestFind(player, ground) : null,
    ...(outcome.status === 'no_content'
      ? {}
      : { reading: { ...(reading ?? underfootReading(turn)), candidates } }),
    ...(after ? { preview: previewOf(turn, after) } : {}),
    ...(site ? { firstFinder: { ...firstFinderOf(turn, visitsOf(turn, site)), justFound } } : {}),
    scanner,
    album: outcome.album ?? null,
    badgeUp: badges.badgeUp,
    walkTask: task,
    walk: currentWalk(turn),
    pouchStone: charge?.pouchStone ?? null,
    scanCharge: charge?.result ?? null,
    newbieDay: week.day,
    starterKit,
    invite: { gift: null },
  };
}

const underfootReading = ({ now }: Turn): SiteReading => ({
  state: 'COMPLETED',
  candidateCount: 1,
  completedCount: 1,
  samplesCollected: 1,
  samplesRequired: 1,
  scanCount: 1,
  lastScanAt: now.toISOString(),
  tidal: false,
  scannedToday: true,
});

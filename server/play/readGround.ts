import type { FindMoment, Tier } from '../../src/contract/card.ts';
import type { ReadingCandidate } from '../../src/contract/mapPoints.ts';
import type { ScanAnswer, ScanDrum, ScanSample } from '../../src/contract/scan.ts';
import type { SavedSite } from '../store/playerSave.ts';
import { newSavedSite } from '../store/saveTable.ts';
import { type Candidate, isAssembled, kindAt } from '../world/candidates.ts';
import { pick, shuffled } from '../world/chance.ts';
import { nightOf } from '../world/days.ts';
import { type Genus, generaOfLayer, genusById } from '../world/genera.ts';
import { type Ground, nearestFossilGround } from '../world/ground.ts';
import type { Position } from '../world/position.ts';
import type { Site } from '../world/sites.ts';
import { meteorShowerAt, sunHeight, turningDays } from '../world/sky.ts';
import { lowTideAt } from '../world/tide.ts';
import { noteLayer } from './badgeProgress.ts';
import { assemblyRecord } from './cards.ts';
import { receivePart } from './finds.ts';
import { type Find, receiveFind } from './receiveCreature.ts';
import { newId, type RequestContext, weatherNow } from './requestContext.ts';
import {
  poolEntry,
  type SiteCandidate,
  type SiteProgress,
  samplesToWhole,
} from './siteProgress.ts';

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

/** The plates of the drum: the find, shuffled among other possible creatures. */
function drumOf(
  context: RequestContext,
  winner: Candidate & Wish,
  others: readonly Candidate[],
): ScanDrum {
  const rivals = winner.plates === undefined ? others : neighboursOf(winner);
  // A site that has revived several times has some creatures twice.
  const byGenus = new Map(rivals.map((rival) => [rival.genus, rival]));
  byGenus.delete(winner.genus);
  const mostRivals = (winner.plates ?? platesInDrum) - 1;
  const rest = shuffled([...byGenus.values()], context.chance).slice(0, mostRivals);
  const plates = shuffled([winner, ...rest], context.chance);
  return {
    plates: plates.map((candidate) => {
      const { taxonName, vernacularName, kind, silhouette, ownedCopies } = poolEntry(
        context,
        candidate,
      );
      return { taxonName, vernacularName, kind, silhouette, ownedCopies };
    }),
    winnerIndex: plates.indexOf(winner),
  };
}

const neighboursOf = ({ genus, kind }: Candidate): Candidate[] =>
  generaOfLayer(genus.layerId).map((neighbour, i) => ({ ordinal: i + 1, genus: neighbour, kind }));

/** Tests can set the next find. */
function wished(context: RequestContext, candidate: SiteCandidate): SiteCandidate & Wish {
  const wish = context.game.nextFind;
  const genus = wish && genusById(wish.taxonId);
  context.game.nextFind = null;
  if (!genus) return candidate;
  const { kind = candidate.kind, finish, whole, plates } = wish;
  const required = whole ? 1 : samplesToWhole(context.save, genus);
  return { ...candidate, genus, kind, finish, whole, plates, collected: 0, required };
}

type Wish = { finish?: Tier; whole?: boolean; plates?: number };

/** Adds one sample of a creature. The last one gives the card. */
function takeFind(
  context: RequestContext,
  find: Find,
  before: SiteCandidate & Wish,
  drum: ScanDrum,
): Outcome & { candidate: ReadingCandidate } {
  const { save } = context;
  const candidate = { ...before, collected: before.collected + 1 };
  const { genus, kind, layer } = find;
  const isNewRare = isAssembled(genus.tier) && !save.creatures[genus.id] && !candidate.whole;
  const part = isNewRare ? receivePart(context, find) : null;
  const isWhole = part ? part.whole : candidate.collected >= candidate.required;
  const parts = part?.assembly.required;
  const whole = isWhole ? receiveFind(context, find, { way: 'scan', parts }) : null;
  const card = whole?.card;
  const isNew = card?.isDuplicate === false;
  if (isNew && save.walk) save.walk.newCards.push(genus.id);
  noteLayer(context, layer.interval, layer.ageToMa);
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
    album: whole?.album ?? null,
    xp: isNew ? newCardXp[genus.tier] : card ? repeatXp : partXp,
    candidate: {
      ordinal: candidate.ordinal,
      kind,
      track: 'SPECIES',
      rarity: genus.tier,
      samplesCollected: candidate.collected,
      samplesRequired: candidate.required,
      completed: candidate.collected >= candidate.required,
      name: genus.name,
      cardKey: card?.cardKey ?? null,
    },
  };
}

function emptyOutcome({ site }: SiteProgress): Outcome {
  const reason = site.ground === null ? 'no_geology' : 'unfossiliferous_rock';
  return { status: 'no_content', reason, xp: 0 };
}

function savedSite(context: RequestContext, site: Site): SavedSite {
  const { save, now } = context;
  save.sites[site.id] ??= newSavedSite(now.toISOString());
  return save.sites[site.id]!;
}

export function readSite(context: RequestContext, progress: SiteProgress, least: Tier): Outcome {
  const { site, candidates, refresh } = progress;
  if (candidates.length === 0 || !site.ground?.layer) return emptyOutcome(progress);
  const saved = savedSite(context, site);
  if (!progress.next) return { status: 'site_read', xp: 0 };
  const next = wished(context, progress.next);
  const find: Find = {
    genus: next.genus,
    kind: next.kind,
    finish: next.finish,
    layer: site.ground.layer,
    environment: site.ground.rock.environment,
    at: { lat: site.lat, lng: site.lng },
    siteId: site.id,
    least,
    weather: weatherNow(context, site),
    moment: momentOf(context, site, site),
  };
  const outcome = takeFind(context, find, next, drumOf(context, next, candidates));
  const { samplesCollected: samples, samplesRequired: required } = outcome.candidate;
  const read = { ordinal: next.ordinal, taxonId: next.genus.id, kind: next.kind, samples };
  // The creature is also complete if its other parts were found at other sites.
  const isDone = outcome.card !== undefined || samples >= required;
  saved.begun = isDone ? null : { ...read, required };
  if (isDone) saved.done.push(read);
  if (refresh.available) {
    saved.revivals += 1;
    context.game.revivals.delete(site.id);
  }
  // The extra scan at low tide does not delay the next revival.
  const isExtra = saved.completedAt !== null && refresh.cause === null;
  if (saved.done.length >= candidates.length && !isExtra) {
    saved.completedAt = context.now.toISOString();
    saved.walkedM = 0;
  }
  return outcome;
}

/** A good first find: a common creature with a familiar name, or a vertebrate. */
const isWelcoming = ({ tier, en, name, group }: Genus): boolean =>
  tier === 'COMMON' && (en !== name || group === 'vertebrate');

/** The first scan needs no point, and always finds something common. */
export function readUnderfoot(context: RequestContext, at: Position): Outcome & { ground: Ground } {
  const { ground } = nearestFossilGround(at);
  const layer = ground.layer!;
  const candidates = generaOfLayer(layer.id).map(
    (genus, i): Candidate => ({ ordinal: i + 1, genus, kind: kindAt(at, genus) }),
  );
  const welcoming = candidates.filter(({ genus }) => isWelcoming(genus));
  const winner = wished(context, { ...pick(welcoming, context.chance), collected: 0, required: 1 });
  const find: Find = {
    genus: winner.genus,
    kind: winner.kind,
    finish: winner.finish,
    layer,
    environment: ground.rock.environment,
    at,
    siteId: null,
    weather: weatherNow(context, at),
    moment: momentOf(context, at, null),
  };
  return { ...takeFind(context, find, winner, drumOf(context, winner, candidates)), ground };
}

/** The most special circumstance of a find, such as low tide or snow. */
function momentOf(context: RequestContext, at: Position, site: Site | null): FindMoment | null {
  const { condition, temperatureC } = weatherNow(context, at);
  const turning = turningDays[context.local.day.slice(5)];
  if (site?.tidal && lowTideAt(site, context.now, null).openNow) return 'lowTide';
  if (turning) return turning === 'june' || turning === 'december' ? 'solstice' : 'equinox';
  const clearNight = condition === 'CLEAR' && sunHeight(at, context.now) < -6;
  if (clearNight && meteorShowerAt(at, nightOf(context.local).slice(5))) return 'meteors';
  if (condition === 'SNOW') return 'snow';
  if (condition === 'FOG') return 'fog';
  if (condition === 'RAIN' || condition === 'HEAVY_RAIN') return 'rain';
  return temperatureC !== null && temperatureC <= -1 ? 'frost' : null;
}

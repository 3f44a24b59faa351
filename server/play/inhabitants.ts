import type { Game } from '../game.ts';
import type { Player } from '../store/players.ts';
import { newSave } from '../store/saveTable.ts';
import type { SpareAway } from '../store/sparesAway.ts';
import { randomFinish } from '../world/finish.ts';
import { randomGameName } from '../world/gameNames.ts';
import { type Genus, genera, generaOfLayer, guestsOfLayer } from '../world/genera.ts';
import { nearestFossilGround } from '../world/ground.ts';
import { layerById } from '../world/layers.ts';
import { missingInAlbum } from './goals.ts';
import { receiveSpare } from './receiveCreature.ts';
import { contextForPlayer, newId, type RequestContext } from './requestContext.ts';
import { benefitOfSpare } from './spares.ts';
import { makeTrade, shelfOf, shelve, tradeBlocked, tradeStatus } from './trades.ts';

// A local server has few players. These simulated ones make sure that everybody finds somebody to
// trade with.
const inhabitants = 10;
const sparesOnShelves = 30;
const mostOnOneShelf = sparesOnShelves / inhabitants;
/** Minimum number of offered creatures that the player lacks. */
const wantedLeast = 6;
/** How long a player's spare is on the shelf before a simulated player takes it. */
const passingByMs = 2 * 3600 * 1000;
export const daysInField = ['2026-01-01', '2026-01-02', '2026-01-03'];

/** Creates a simulated player who has played long enough to trade. */
export function newInhabitant(game: Game, id: string): Player {
  const createdAt = game.now().toISOString();
  const player: Player = {
    id,
    guest: false,
    deviceId: null,
    deviceSecretHash: null,
    googleSub: null,
    email: null,
    displayName: null,
    createdAt,
    save: newSave(createdAt, randomGameName(Math.random)),
  };
  player.save.met.days = daysInField;
  game.players.put(player);
  return player;
}

function inhabitant(game: Game, number: number): Player {
  const id = `inhabitant-${number}`;
  return game.players.byId(id) ?? newInhabitant(game, id);
}

const everybody = (context: RequestContext): RequestContext[] =>
  Array.from({ length: inhabitants }, (_, number) =>
    contextForPlayer(context, inhabitant(context.game, number)),
  );

/**
 * Creatures that the player lacks: first of the current album, then of the nearest layer, then all
 * others.
 */
function wantedGenera(context: RequestContext): Genus[] {
  const { save } = context;
  const layer = save.position && nearestFossilGround(save.position).ground.layer;
  const nearby = layer ? [...generaOfLayer(layer.id), ...guestsOfLayer(layer.id)] : [];
  const all = [...(missingInAlbum(context)?.genera ?? []), ...nearby, ...genera];
  return [...new Set(all)].filter(({ id }) => !save.creatures[id]);
}

/** Simulated players lose what they received, so that they need it again. */
function forgetReceived({ save }: RequestContext, shelf: readonly SpareAway[]): void {
  const own = new Set(shelf.map(({ taxonId }) => taxonId));
  for (const id of Object.keys(save.creatures)) if (!own.has(id)) delete save.creatures[id];
}

function putOnShelf(context: RequestContext, genus: Genus): void {
  const { save, now, chance } = context;
  const sample = {
    id: newId('sample'),
    kind: 'RECONSTRUCTION' as const,
    finish: randomFinish(chance),
    foundAt: now.toISOString(),
    place: null,
  };
  const { environment } = layerById(genus.layerId)!.rocks[0]!;
  const found = { layerId: genus.layerId, environment };
  if (!save.creatures[genus.id]) {
    receiveSpare(context, { taxonId: genus.id, sample, found }, { id: null });
  }
  save.creatures[genus.id]?.samples.push(sample);
  shelve(context, sample.id);
}

const trades = (context: RequestContext) => {
  const blocked = tradeBlocked(tradeStatus(context));
  return blocked === null || blocked === 'limit';
};

/**
 * Fills the shelves of simulated players with creatures that the player lacks. For players who may
 * not trade yet, a single spare on any shelf is enough.
 */
export function stockShelves(context: RequestContext): void {
  if (!trades(context) && context.game.spares.countOnShelves() > 0) return;
  const shelves = everybody(context).map((one) => ({ one, shelf: shelfOf(one) }));
  for (const { one, shelf } of shelves) forgetReceived(one, shelf);
  const offered = new Set(shelves.flatMap(({ shelf }) => shelf.map(({ taxonId }) => taxonId)));
  const wanted = wantedGenera(context).filter(({ id }) => !offered.has(id));
  const isOwned = ({ taxonId }: SpareAway) => context.save.creatures[taxonId] !== undefined;
  const known = shelves.flatMap(({ shelf }) => shelf).filter((spare) => !isOwned(spare)).length;
  let missing = Math.min(wantedLeast - known, wanted.length);
  for (const { one, shelf } of shelves) {
    // Replace spares that the player no longer needs.
    const old = shelf.filter(isOwned).slice(0, Math.max(0, missing));
    missing -= old.length;
    for (const { sample } of old) context.game.spares.remove(sample.id);
    const room = mostOnOneShelf - shelf.length + old.length;
    for (const genus of wanted.splice(0, Math.max(0, room))) putOnShelf(one, genus);
  }
}

/**
 * While the player is away, a simulated player trades a spare from the player's shelf for a
 * creature that the player lacks.
 */
export function passByShelf(context: RequestContext): void {
  if (context.player.guest) return;
  const { save, now } = context;
  const spare = shelfOf(context).find(
    ({ shelvedAt }) => now.getTime() - Date.parse(shelvedAt!) >= passingByMs,
  );
  if (!spare) return;
  stockShelves(context);
  for (const one of everybody(context)) {
    const theirs = shelfOf(one).find(({ taxonId, sample }) =>
      benefitOfSpare(save, taxonId, sample.kind),
    );
    const wants = benefitOfSpare(one.save, spare.taxonId, spare.sample.kind);
    if (!theirs || !wants || tradeBlocked(tradeStatus(one))) continue;
    makeTrade(one, {
      partnerSampleId: spare.sample.id,
      sampleId: theirs.sample.id,
      idempotencyKey: newId('trade'),
    });
    return;
  }
}

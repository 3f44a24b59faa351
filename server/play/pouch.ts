import type {
  PouchAnswer,
  PouchStack,
  PouchStone,
  PouchSummary,
  StoneCollectionAnswer,
  StoneJunk,
  StoneMineral,
  StoneRock,
} from '../../src/contract/pouch.ts';
import { silhouetteOf } from '../pictures/silhouettes.ts';
import type { PlayerSave, SavedCreature } from '../store/playerSave.ts';
import type { PlayerSummary } from '../store/players.ts';
import type { SpareAway } from '../store/sparesAway.ts';
import { genusById, genusName } from '../world/genera.ts';
import { type Ground, groundAt } from '../world/ground.ts';
import {
  type JunkRule,
  junkRules,
  type MineralRule,
  shelfOfRock,
  shelves,
  studySteps,
} from '../world/minerals.ts';
import { ageOf } from './cards.ts';
import { countsOf } from './counts.ts';
import { friendsOf } from './friends.ts';
import { newId, type RequestContext } from './requestContext.ts';
import { benefitOfSpare } from './spares.ts';
import { studyOf } from './study.ts';
import { shelveState, tradeBlock } from './trades.ts';

const pouchSize = 6;
const dayMs = 24 * 3600 * 1000;

export const rockOfGround = (ground: Ground | null): StoneRock | null =>
  ground && {
    family: ground.rock.rockKey,
    shelfId: shelfOfRock(ground.rock.rockKey).id,
    caption: 'typical',
    unitName: null,
    formationName: null,
    age: { label: ground.interval, topMa: ground.ageToMa, bottomMa: ground.ageFromMa },
  };

/** When the current home stone became available, or null if there is none or the pouch is full. */
export function homeStoneSince({ save, now }: Pick<RequestContext, 'save' | 'now'>): Date | null {
  const since = new Date(save.nextHomeStoneAt);
  return since <= now && save.stones.length < pouchSize ? since : null;
}

/** Adds a stone once a day, as long as the pouch has space. */
export function fetchHomeStone({ save, now }: RequestContext): void {
  if (!homeStoneSince({ save, now })) return;
  save.stones.push({
    id: newId('stone'),
    origin: 'home',
    createdAt: now.toISOString(),
    rock: null,
  });
  save.nextHomeStoneAt = new Date(now.getTime() + dayMs).toISOString();
}

export function pouchSummary(save: PlayerSave): PouchSummary {
  const count = countsOf(save).stones;
  return { count, cap: pouchSize, full: count >= pouchSize, nextHomeStoneAt: save.nextHomeStoneAt };
}

/** Returns null if the pouch is full. */
export function putStone({ save, now }: RequestContext, rock: StoneRock): PouchStone | null {
  if (save.stones.length >= pouchSize) return null;
  const stone = { id: newId('stone'), origin: 'walk', createdAt: now.toISOString(), rock };
  save.stones.push(stone);
  return stone;
}

/** By creature: the spares on the shelf or in unopened gifts. They can still be taken back. */
function sparesAway({ game, player }: RequestContext) {
  const away = Map.groupBy(game.spares.of(player.id), ({ taxonId }) => taxonId);
  return ({ taxonId }: SavedCreature) => away.get(taxonId) ?? [];
}

type Surroundings = { away: SpareAway[]; friends: PlayerSummary[]; lang: RequestContext['lang'] };

function stackOf(
  context: RequestContext,
  card: SavedCreature,
  { away, friends, lang }: Surroundings,
): PouchStack {
  const genus = genusById(card.taxonId)!;
  const { samples, ...study } = studyOf(card);
  const finds = card.samples.filter(({ kind }) => kind === 'FIND').length;
  return {
    cardId: card.id,
    cardKey: card.taxonId,
    name: genusName(genus, lang),
    figure: silhouetteOf(genus),
    age: ageOf(card),
    ...study,
    count: samples,
    finds,
    reconstructions: samples - finds,
    onShelf: away.filter(({ shelvedAt }) => shelvedAt !== null).length,
    giftWaiting: away.filter(({ giftId }) => giftId !== null).length,
    neededBy: friends
      .filter(({ save }) =>
        card.samples.some(({ kind }) => benefitOfSpare(save, card.taxonId, kind)),
      )
      .map(({ id }) => id),
    shelve: shelveState(context, card),
  };
}

export function pouchAnswer(context: RequestContext): PouchAnswer {
  const { save, lang } = context;
  const awayOf = sparesAway(context);
  const friends = friendsOf(context);
  const samples = Object.values(save.creatures)
    .map((card) => ({ card, away: awayOf(card) }))
    .filter(({ card, away }) => card.samples.length + away.length > 0 || card.studyStep > 1)
    .map(({ card, away }) => stackOf(context, card, { away, friends, lang }));
  return {
    ...pouchSummary(save),
    stones: save.stones,
    here: save.position ? rockOfGround(groundAt(save.position)) : null,
    samples,
    readyCount: samples.filter(({ ready }) => ready).length,
    // New players have nothing to trade yet.
    ...(samples.length > 0 && { trade: tradeBlock(context) }),
  };
}

export const mineralRecord = (
  save: PlayerSave,
  rule: MineralRule,
  caption: string,
): StoneMineral => {
  const studyLevel = save.minerals[rule.id] ?? 0;
  return {
    id: rule.id,
    found: studyLevel > 0,
    name: rule.name,
    scientific: rule.scientific,
    caption,
    studyLevel,
    studySteps,
    facts: rule.facts.slice(0, studyLevel),
  };
};

export const junkRecord = ({ id, icon, name, fact }: JunkRule): StoneJunk => ({
  id,
  icon,
  name,
  fact,
});

export const captionOf = (shelfId: string): string =>
  shelfId === 'anyRock' ? 'anyRock' : 'typical';

export function stonesAnswer(save: PlayerSave): StoneCollectionAnswer {
  const found = (rules: readonly MineralRule[]) =>
    rules.filter(({ id }) => save.minerals[id]).length;
  return {
    pouch: pouchSummary(save),
    mineralsFound: Object.keys(save.minerals).length,
    shelves: shelves.map(({ id, name, minerals }) => ({
      id,
      caption: captionOf(id),
      name,
      found: found(minerals),
      total: minerals.length,
      minerals: minerals.map((rule) => mineralRecord(save, rule, captionOf(id))),
    })),
    junk: {
      found: save.junk.length,
      items: junkRules.filter(({ id }) => save.junk.includes(id)).map(junkRecord),
    },
  };
}

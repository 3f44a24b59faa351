import type {
  PouchStone,
  StoneOpenAnswer,
  StoneResult,
  StudyAnswer,
} from '../../src/contract/pouch.ts';
import { HttpError } from '../http/httpError.ts';
import type { PlayerSave, SavedCreature } from '../store/playerSave.ts';
import { pick } from '../world/chance.ts';
import { genusById } from '../world/genera.ts';
import { groundAt } from '../world/ground.ts';
import {
  type JunkRule,
  junkRules,
  type MineralRule,
  type ShelfRule,
  shelfOfRock,
  shelves,
  studySteps,
} from '../world/minerals.ts';
import { sitesNear } from '../world/sites.ts';
import { takeBadgeUps } from './badgeProgress.ts';
import { gainXp } from './experience.ts';
import { advanceKit } from './kit.ts';
import { captionOf, junkRecord, mineralRecord, pouchSummary, rockOfGround } from './pouch.ts';
import { checkAccount, type RequestContext } from './requestContext.ts';
import { studyFact, studyOf } from './study.ts';

const junkShare = 0.12;
const anyRockShare = 0.2;
const xpForMineral = { new: 30, known: 10 };
const junkXp = 5;
const studyXp = { 2: 40, 3: 80 };
const otherRockWithinM = 3000;

function junkIn({ save }: RequestContext, rule: JunkRule): StoneResult {
  const isNew = !save.junk.includes(rule.id);
  if (isNew) save.junk.push(rule.id);
  return { kind: 'junk', isNew, junk: junkRecord(rule) };
}

function mineralIn({ save }: RequestContext, shelf: ShelfRule, rule: MineralRule): StoneResult {
  const level = save.minerals[rule.id] ?? 0;
  const learns = level < studySteps;
  save.minerals[rule.id] = Math.min(studySteps, level + 1);
  return {
    kind: 'mineral',
    isNew: level === 0,
    ...(learns ? { factUnlocked: rule.facts[level] } : {}),
    mineral: mineralRecord(save, rule, captionOf(shelf.id)),
  };
}

/** Tests can set the content of the next stone. */
function wishedContent(context: RequestContext): StoneResult | null {
  const wish = context.game.nextStone;
  context.game.nextStone = null;
  const junk = junkRules.find(({ id }) => id === wish);
  if (junk) return junkIn(context, junk);
  for (const shelf of shelves) {
    const mineral = shelf.minerals.find(({ id }) => id === wish);
    if (mineral) return mineralIn(context, shelf, mineral);
  }
  return null;
}

function contentOf(context: RequestContext, rockKey: string | null): StoneResult {
  const { chance, save } = context;
  // The starter kit promises a mineral. Until the first one, only stones of unknown rock contain
  // junk.
  const isFirst = Object.keys(save.minerals).length === 0;
  if (rockKey === null || (!isFirst && chance() < junkShare)) {
    return junkIn(context, pick(junkRules, chance));
  }
  const shelf = chance() < anyRockShare ? shelves.at(-1)! : shelfOfRock(rockKey);
  return mineralIn(context, shelf, pick(shelf.minerals, chance));
}

/** The nearest point on another kind of rock, which gives other minerals. */
function nextOtherRock(
  { save }: RequestContext,
  shelfId: string | undefined,
): StoneOpenAnswer['nextOtherRock'] {
  if (!save.position) return null;
  const near = sitesNear(save.position, otherRockWithinM, 200).find(
    ({ site }) =>
      !site.buried && site.ground && shelfOfRock(site.ground.rock.rockKey).id !== shelfId,
  );
  return near ? { pointId: near.site.id, distanceM: Math.round(near.distanceM) } : null;
}

export function openStone(context: RequestContext, stone: PouchStone): StoneOpenAnswer {
  const { save, lang } = context;
  // A stone from home is of the rock at the player's position.
  const here = save.position ? rockOfGround(groundAt(save.position)) : null;
  const rock = stone.rock ?? here;
  save.stones = save.stones.filter(({ id }) => id !== stone.id);
  const result = wishedContent(context) ?? contentOf(context, rock?.family ?? null);
  const { badgeUp, looks } = takeBadgeUps(context);
  const xpGained =
    result.kind === 'junk' ? junkXp : result.isNew ? xpForMineral.new : xpForMineral.known;
  return {
    stone: { id: stone.id },
    pouch: pouchSummary(save),
    result,
    replayed: false,
    xpGained,
    rock,
    nextOtherRock: nextOtherRock(context, rock?.shelfId),
    badgeUp,
    scanner: gainXp(save, xpGained, lang, looks),
    starterKit: advanceKit(context, 'openStone'),
  };
}

/**
 * Spends spares on the next study step. Returns the same result if the step was already reached.
 */
export function studyCreature(
  context: RequestContext,
  card: SavedCreature,
  targetStep: 2 | 3,
): StudyAnswer {
  const { save, lang } = context;
  if (card.studyStep === targetStep) {
    const told = card.studied ?? { xp: { gained: 0 }, scanner: null };
    return { ...studyStands(save, card, targetStep), ...told, replayed: true };
  }
  checkAccount(context);
  if (card.studyStep + 1 !== targetStep) throw new HttpError(409, 'STEP_CONFLICT');
  const { ready, need } = studyOf(card);
  if (!ready || need === null) throw new HttpError(409, 'NOT_READY');
  card.samples = card.samples.slice(need);
  card.studyStep = targetStep;
  const gained = studyXp[targetStep];
  card.studied = { xp: { gained }, scanner: gainXp(save, gained, lang) };
  return { ...studyStands(save, card, targetStep), ...card.studied, replayed: false };
}

/** The part of the response that each request calculates again. */
function studyStands({ creatures }: PlayerSave, card: SavedCreature, step: 2 | 3) {
  const { samples, need, ready } = studyOf(card);
  const next = Object.values(creatures).find((other) => other !== card && studyOf(other).ready);
  return {
    step,
    study: { samples, need, ready },
    fact: studyFact(genusById(card.taxonId)!, step),
    nextReady: next?.id ?? null,
  };
}

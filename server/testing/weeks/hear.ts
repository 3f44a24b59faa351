import type { MeAnswer } from '../../../src/contract/account.ts';
import type { AlbumReport } from '../../../src/contract/album.ts';
import type { BadgeUp } from '../../../src/contract/badges.ts';
import type { Card } from '../../../src/contract/card.ts';
import type { StarterKit } from '../../../src/contract/guidance.ts';
import type { PouchAnswer, StoneOpenAnswer, StudyAnswer } from '../../../src/contract/pouch.ts';
import type { ScanAnswer } from '../../../src/contract/scan.ts';
import type { ScannerProgress } from '../../../src/contract/scanner.ts';
import type { WalkTask, WalkTaskAction } from '../../../src/contract/walks.ts';
import { brighter, newHeld, partsAsSpares } from './ledger.ts';
import { dayOf, type Player } from './player.ts';

/** Experience, levels and looks that an answer celebrates. */
export function hearGains({ ledger, agree }: Player, gains: ScannerProgress | null = null): void {
  if (!gains) return;
  const xp = ledger.xp + gains.gainedXp;
  agree('experience after a gain', { answer: gains.totalXp, 'all gains': xp });
  ledger.xp = gains.totalXp;
  agree('the level before a gain', { answer: gains.levelBefore, 'last told': ledger.level });
  const levels = gains.unlocked.flatMap(({ kind, level }) => (kind === 'VIEW_RADIUS' ? level : []));
  const reached = Array.from(
    { length: gains.level - ledger.level },
    (_, i) => ledger.level + 1 + i,
  );
  agree('levels that are celebrated', { answer: levels, reached });
  ledger.level = gains.level;
  for (const { id } of gains.looksGained) ledger.looks.add(id);
}

export function hearBadges({ ledger, agree }: Player, badgeUp: BadgeUp[] = []): void {
  for (const { key, grade } of badgeUp) {
    const isHigher = grade > (ledger.badges[key] ?? 0);
    agree('a badge is told once for each grade', { [key]: isHigher, expected: true });
    ledger.badges[key] = grade;
  }
}

export function hearKit(player: Player, kit: StarterKit | null = null): void {
  const { ledger } = player;
  for (const id of kit?.doneNow ?? []) {
    ledger.kitDone.add(id);
    ledger.walk?.kitDone.push(id);
  }
  hearGains(player, kit?.scanner);
  if (kit?.status === 'closed') ledger.kitClosed = true;
}

export function hearTask({ ledger }: Player, action: WalkTaskAction | null = null): void {
  if (!action?.completedNow) return;
  ledger.tasksDone.add(action.task.id);
  ledger.walk?.tasksDone.push(action.task.id);
}

/** One that a way has finished is paid at once, and told whenever the task is told next. */
export function hearWay({ ledger }: Player, task: WalkTask | null = null): void {
  if (!task?.done || ledger.tasksDone.has(task.id)) return;
  ledger.tasksDone.add(task.id);
  ledger.walk?.tasksDone.push(task.id);
  ledger.xp += task.xp;
}

export function hearAlbum({ ledger }: Player, cardKey: string, report: AlbumReport | null): void {
  if (!report) return;
  ledger.cells[report.key] ??= {};
  ledger.extras[report.key] ??= new Set();
  const { cell, outcome } = report;
  if (cell) ledger.cells[report.key]![cell.taxonId] = cell.state;
  if (outcome === 'extra') ledger.extras[report.key]!.add(cardKey);
}

/** A creature as a scan tells of it: new, or met again. */
function hearCard({ ledger, agree }: Player, card: Card): void {
  const { cardKey, id: cardId, copies, kind = 'INFERRED', finish = 'COMMON', sample } = card;
  const held = ledger.creatures[cardKey];
  agree('a creature is new', { answer: !card.isDuplicate, 'not told before': !held });
  delete ledger.begun[cardKey];
  if (!held) {
    ledger.creatures[cardKey] = newHeld(cardId, kind, finish);
    ledger.walk?.cards.push(cardKey);
    return;
  }
  held.copies += 1;
  if (kind === 'CONFIRMED') held.kind = kind;
  if (sample) {
    held.finish = brighter(held.finish, sample.finish);
    const { sampleId: id, kind: spareKind, finish: spareFinish } = sample;
    if (sample.added) held.spares.push({ id, kind: spareKind, finish: spareFinish });
  }
  agree('a creature met again', {
    answer: [cardId, copies, kind, finish, card.study?.samples],
    told: [held.cardId, held.copies, held.kind, held.finish, held.spares.length],
  });
}

function hearStones({ ledger, agree, clock }: Player, count: number | undefined): void {
  // One from home may have come since the pouch was read.
  if (new Date(ledger.nextHomeStoneAt ?? 0) <= clock.now()) return;
  agree('stones after a deed', { answer: count, told: ledger.stones.size });
}

function hearCharge(player: Player, { scanCharge, pouchStone }: ScanAnswer): void {
  const { ledger, agree } = player;
  if (!scanCharge) return;
  if (scanCharge.counted) ledger.lit = (ledger.lit + 1) % scanCharge.every;
  agree('the charge of the scanner', { answer: scanCharge.lit, 'counted scans': ledger.lit });
  if (scanCharge.fifth) ledger.owedStones += 1;
  if (!pouchStone) return;
  ledger.owedStones -= 1;
  ledger.stones.add(pouchStone.stone.id);
  ledger.walk?.stones.add(pouchStone.stone.id);
  hearStones(player, pouchStone.count);
}

export function hearScan(player: Player, answer: ScanAnswer): void {
  const { ledger, agree } = player;
  const { card, assembly, stratumCard, placeCard, newbieDay } = answer;
  const day = dayOf(player);
  ledger.days.add(day);
  ledger.months.add(Number(day.slice(5, 7)));
  if (answer.site.mapPointId) ledger.sites.add(answer.site.mapPointId);
  if (answer.firstFinder?.justFound) ledger.firstFinds += 1;
  if (assembly && !card) {
    const { cardKey, partsResolved: found, partsRequired: required, kind } = assembly;
    const before = ledger.begun[cardKey]?.found ?? 0;
    agree('parts of a rare creature', { answer: found, told: before + 1 });
    ledger.begun[cardKey] = { found, required, kind };
  }
  if (card) hearCard(player, card);
  for (const ground of [stratumCard, placeCard]) {
    if (!ground) continue;
    agree('a rock or a place comes once', { again: ledger.ground.has(ground.cardKey), no: false });
    ledger.ground.add(ground.cardKey);
  }
  if (card && ledger.goal === card.cardKey) {
    ledger.goal = null;
    ledger.goalsFound += 1;
  }
  if (card) hearAlbum(player, card.cardKey, answer.album ?? null);
  hearCharge(player, answer);
  hearTask(player, answer.walkTask);
  if (newbieDay) ledger.weekCells = newbieDay.cell;
  hearBadges(player, answer.badgeUp);
  hearGains(player, answer.scanner);
  hearKit(player, answer.starterKit);
}

export function hearStone(player: Player, { stone, result, ...answer }: StoneOpenAnswer): void {
  const { ledger, agree } = player;
  ledger.stones.delete(stone.id);
  hearStones(player, answer.pouch?.count);
  if (result.kind === 'junk') {
    const isNew = !ledger.junk.has(result.junk.id);
    agree('an oddity is new', { answer: result.isNew, told: isNew });
    ledger.junk.add(result.junk.id);
  } else {
    const { id, studyLevel, studySteps = 3 } = result.mineral;
    const before = ledger.minerals[id] ?? 0;
    const level = Math.min(studySteps, before + 1);
    agree('a mineral is new', { answer: result.isNew, told: before === 0 });
    agree('what is known of a mineral', { answer: studyLevel, told: level });
    ledger.minerals[id] = level;
  }
  hearBadges(player, answer.badgeUp);
  hearGains(player, answer.scanner);
  hearKit(player, answer.starterKit);
}

export function hearStudy(player: Player, cardKey: string, answer: StudyAnswer): void {
  const held = player.ledger.creatures[cardKey];
  if (held) held.step = answer.step;
  hearGains(player, answer.scanner);
}

/** A stone comes from home by itself: once it is due, if there is room. */
export function hearPouch({ ledger, agree, clock }: Player, pouch: PouchAnswer): void {
  const known = pouch.stones.filter(({ id }) => ledger.stones.has(id));
  const come = pouch.stones.filter(({ id }) => !ledger.stones.has(id));
  const isDue = ledger.nextHomeStoneAt === null || new Date(ledger.nextHomeStoneAt) <= clock.now();
  const hasRoom = come.length > 0 || known.length < pouch.cap;
  agree('stones that come by themselves', {
    pouch: come.map(({ origin }) => origin),
    'due from home': isDue && hasRoom ? ['home'] : [],
  });
  agree('stones that lay in the pouch', { pouch: known.length, told: ledger.stones.size });
  ledger.stones = new Set(pouch.stones.map(({ id }) => id));
  ledger.nextHomeStoneAt = pouch.nextHomeStoneAt;
}

/** What comes up by itself: a task that the way home has finished, a creature completed overnight. */
export async function hearMe(player: Player): Promise<MeAnswer> {
  const { ledger, phone } = player;
  const me = await phone.call('GET /v1/me');
  const { walkTask, autoAssembled } = me;
  hearWay(player, walkTask);
  const completed = (autoAssembled?.cardIds ?? []).filter(
    (id) => !Object.values(ledger.creatures).some(({ cardId }) => cardId === id),
  );
  for (const cardId of completed) {
    const card = await phone.call('GET /v1/cards/:cardId', { params: { cardId } });
    const { cardKey, kind = 'INFERRED', finish = 'COMMON' } = card;
    const held = newHeld(cardId, kind, finish);
    const { found, required } = ledger.begun[cardKey]!;
    // Two who have begun it may have more parts together than it takes.
    held.spares = partsAsSpares({ found: Math.max(0, found - required), required, kind });
    ledger.creatures[cardKey] = held;
    delete ledger.begun[cardKey];
    ledger.completed.add(cardKey);
  }
  if (completed.length > 0) {
    await phone.call('POST /v1/me/auto-assembled/seen', { body: { cardIds: completed } });
  }
  return me;
}

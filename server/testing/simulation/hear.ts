import type { MeAnswer } from '../../../src/contract/account.ts';
import type { AlbumReport } from '../../../src/contract/album.ts';
import type { BadgeUp } from '../../../src/contract/badges.ts';
import type { StarterKit } from '../../../src/contract/guidance.ts';
import type { ScannerProgress } from '../../../src/contract/scanner.ts';
import type { WalkTaskAction } from '../../../src/contract/walks.ts';
import { newHeld, noParts, partsAsSpares } from './ledger.ts';
import type { Player } from './player.ts';

/** Records experience, levels and looks from a response. */
export function hearGains({ ledger, agree }: Player, gains: ScannerProgress | null = null): void {
  if (!gains) return;
  const xp = ledger.xp + gains.gainedXp;
  agree('experience after a gain', { response: gains.totalXp, 'all gains': xp });
  ledger.xp = gains.totalXp;
  agree('the level before a gain', { response: gains.levelBefore, ledger: ledger.level });
  const levels = gains.unlocked.flatMap(({ kind, level }) => (kind === 'VIEW_RADIUS' ? level : []));
  const reached = Array.from(
    { length: gains.level - ledger.level },
    (_, i) => ledger.level + 1 + i,
  );
  agree('reported levels', { response: levels, reached });
  ledger.level = gains.level;
  for (const { id } of gains.looksGained) ledger.looks.add(id);
}

export function hearBadges({ ledger, agree }: Player, badgeUp: BadgeUp[] = []): void {
  for (const { key, grade } of badgeUp) {
    const isHigher = grade > (ledger.badges[key] ?? 0);
    agree('each badge grade is reported once', { [key]: isHigher, expected: true });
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
  if (kit?.scanner) {
    const { xp, lookId } = kit.reward;
    player.agree('the reward of the starter kit', {
      given: [kit.scanner.gainedXp, ledger.looks.has(lookId)],
      promised: [xp, true],
    });
  }
  if (kit?.status === 'closed') ledger.kitClosed = true;
}

export function hearTask({ ledger }: Player, action: WalkTaskAction | null = null): void {
  if (!action?.completedNow) return;
  ledger.tasksDone.add(action.task.id);
  ledger.walk?.tasksDone.push(action.task.id);
}

/**
 * Records a task that was completed by walking. Its experience was added at once, but later
 * responses report it.
 */
export function hearWay(
  { ledger }: Player,
  told: Pick<WalkTaskAction, 'task' | 'completedNow'> | null = null,
): void {
  if (!told?.task.done || told.completedNow || ledger.tasksDone.has(told.task.id)) return;
  const { task } = told;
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

/** Checks that no volume was completed overnight: the player would never see its celebration. */
async function hearQuietVolume({ phone, agree }: Player, cardId: string): Promise<void> {
  const { albums } = await phone.call('GET /v1/collection', { query: {} });
  const volume = albums?.current?.volumes.find(({ cells }) =>
    cells.some((cell) => cell.cardId === cardId),
  );
  agree('a volume that was filled overnight', { album: volume?.closed ?? false, expected: false });
}

/**
 * Requests `/v1/me`, and records what happened without a request: tasks completed by walking, and
 * creatures completed overnight.
 */
export async function hearMe(player: Player): Promise<MeAnswer> {
  const { ledger, phone } = player;
  const me = await phone.call('GET /v1/me');
  const { walkTask, autoAssembled } = me;
  hearWay(player, walkTask && { task: walkTask, completedNow: false });
  const completed = (autoAssembled?.cardIds ?? []).filter(
    (id) => !Object.values(ledger.creatures).some(({ cardId }) => cardId === id),
  );
  for (const cardId of completed) {
    const card = await phone.call('GET /v1/cards/:cardId', { params: { cardId } });
    const { cardKey, kind = 'INFERRED', finish = 'COMMON' } = card;
    const held = newHeld(cardId, kind, finish);
    const { found, required } = ledger.begun[cardKey] ?? noParts;
    // After merging two saves there may be more parts than needed.
    held.spares = partsAsSpares({ found: Math.max(0, found - required), required, kind });
    ledger.creatures[cardKey] = held;
    delete ledger.begun[cardKey];
    ledger.completed.add(cardKey);
    if (ledger.goal === cardKey) ledger.goal = null;
    if (found < required) await hearQuietVolume(player, cardId);
  }
  if (completed.length > 0) {
    await phone.call('POST /v1/me/auto-assembled/seen', { body: { cardIds: completed } });
  }
  return me;
}

import type { PouchAnswer, StoneOpenAnswer, StudyAnswer } from '../../../src/contract/pouch.ts';
import { hearBadges, hearGains, hearKit } from './hear.ts';
import type { Player } from './player.ts';

export function hearStones({ ledger, agree, clock }: Player, count: number | undefined): void {
  // A home stone may have arrived since the last request.
  if (new Date(ledger.nextHomeStoneAt ?? 0) <= clock.now()) return;
  agree('stones after an action', { response: count, ledger: ledger.stones.size });
}

export function hearStone(player: Player, { stone, result, ...answer }: StoneOpenAnswer): void {
  const { ledger, agree } = player;
  ledger.stones.delete(stone.id);
  hearStones(player, answer.pouch?.count);
  if (result.kind === 'junk') {
    const isNew = !ledger.junk.has(result.junk.id);
    agree('a junk item is new', { response: result.isNew, ledger: isNew });
    ledger.junk.add(result.junk.id);
  } else if (result.kind === 'mineral') {
    const { id, studyLevel, studySteps = 3 } = result.mineral;
    const before = ledger.minerals[id] ?? 0;
    const level = Math.min(studySteps, before + 1);
    agree('a mineral is new', { response: result.isNew, ledger: before === 0 });
    agree('study level of a mineral', { response: studyLevel, ledger: level });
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

/** Records the pouch. Checks that a home stone arrives when it is due and the pouch has space. */
export function hearPouch({ ledger, agree, clock }: Player, pouch: PouchAnswer): void {
  const known = pouch.stones.filter(({ id }) => ledger.stones.has(id));
  const come = pouch.stones.filter(({ id }) => !ledger.stones.has(id));
  const isDue = ledger.nextHomeStoneAt === null || new Date(ledger.nextHomeStoneAt) <= clock.now();
  const hasRoom = come.length > 0 || known.length < pouch.cap;
  agree('new home stones', {
    pouch: come.map(({ origin }) => origin),
    'due from home': isDue && hasRoom ? ['home'] : [],
  });
  agree('existing stones in the pouch', { pouch: known.length, ledger: ledger.stones.size });
  ledger.stones = new Set(pouch.stones.map(({ id }) => id));
  ledger.nextHomeStoneAt = pouch.nextHomeStoneAt;
}

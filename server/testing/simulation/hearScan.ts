import type { Card } from '../../../src/contract/card.ts';
import type { ScanAnswer } from '../../../src/contract/scan.ts';
import { isAssembled } from '../../world/candidates.ts';
import { tierRank } from '../../world/finish.ts';
import { hearAlbum, hearBadges, hearGains, hearKit, hearTask } from './hear.ts';
import { hearStones } from './hearPouch.ts';
import { brighter, newHeld } from './ledger.ts';
import { dayOf, type Player } from './player.ts';

/** Records the card from a scan: a new one, or another copy. */
function hearCard({ ledger, agree }: Player, card: Card): void {
  const { cardKey, id: cardId, copies, kind = 'INFERRED', finish = 'COMMON', sample } = card;
  const held = ledger.creatures[cardKey];
  agree('a creature is new', { response: !card.isDuplicate, 'not in the ledger': !held });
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
  agree('another copy of a creature', {
    response: [cardId, copies, kind, finish, card.study?.samples],
    ledger: [held.cardId, held.copies, held.kind, held.finish, held.spares.length],
  });
}

function hearCharge(player: Player, { scanCharge, pouchStone }: ScanAnswer): void {
  const { ledger, agree } = player;
  if (!scanCharge) return;
  if (scanCharge.counted) ledger.lit = (ledger.lit + 1) % scanCharge.every;
  agree('scan charge', { response: scanCharge.lit, 'counted scans': ledger.lit });
  if (scanCharge.fifth) ledger.owedStones += 1;
  if (!pouchStone) return;
  ledger.owedStones -= 1;
  ledger.stones.add(pouchStone.stone.id);
  ledger.walk?.stones.add(pouchStone.stone.id);
  hearStones(player, pouchStone.count);
}

/**
 * Checks the promised rewards: double experience with the fifth scan, and the gifts of the first
 * week.
 */
function hearPromised({ ledger, agree }: Player, answer: ScanAnswer): void {
  const { scanCharge, walkTask, newbieDay, scanner, card } = answer;
  const bonus = scanCharge?.bonusXp ?? 0;
  const rewards = (walkTask?.completedNow ? walkTask.task.xp : 0) + (newbieDay?.gift?.xp ?? 0);
  const found = (scanner?.gainedXp ?? 0) - bonus - rewards;
  agree('promised experience', { missing: found < 0, no: false });
  if (scanCharge?.fifth) agree('the fifth scan gives double experience', { bonus, found });
  if (card && ledger.shineOwed) {
    const finish = card.sample?.finish ?? card.finish ?? 'COMMON';
    agree("the first week's gift gives a shiny card", {
      card: tierRank(finish) >= tierRank('RARE'),
      named: card.fromGift === 'newbieWeek',
      promised: true,
    });
    ledger.shineOwed = false;
  }
  const gift = newbieDay?.gift?.kind;
  if (gift === 'shinyNext') ledger.shineOwed = true;
  if (gift === 'signal') ledger.signalOwed = true;
}

function hearFind({ agree }: Player, { drum, sample, card, assembly }: ScanAnswer): void {
  if (!drum || !sample) return;
  const names = drum.plates.map(({ taxonName }) => taxonName);
  agree('creatures in the drum', { plates: names.length, different: new Set(names).size });
  agree('the drum can turn', { drum: names.length > 1, expected: true });
  agree('a rare creature gives a part or its card', {
    scan: !isAssembled(sample.rarity) || Boolean(assembly || card),
    expected: true,
  });
}

export function hearScan(player: Player, answer: ScanAnswer): void {
  const { ledger, agree } = player;
  const { card, assembly, stratumCard, placeCard, newbieDay } = answer;
  hearFind(player, answer);
  const day = dayOf(player);
  ledger.days.add(day);
  ledger.months.add(Number(day.slice(5, 7)));
  if (answer.site.mapPointId) ledger.sites.add(answer.site.mapPointId);
  if (answer.firstFinder?.justFound) ledger.firstFinds += 1;
  if (assembly && !card) {
    const { cardKey, partsResolved: found, partsRequired: required, kind } = assembly;
    const before = ledger.begun[cardKey]?.found ?? 0;
    agree('parts of a rare creature', { response: found, ledger: before + 1 });
    ledger.begun[cardKey] = { found, required, kind };
  }
  if (card) hearCard(player, card);
  for (const ground of [stratumCard, placeCard]) {
    if (!ground) continue;
    agree('a rock or place card is new only once', {
      again: ledger.ground.has(ground.cardKey),
      no: false,
    });
    ledger.ground.add(ground.cardKey);
  }
  if (card && ledger.goal === card.cardKey) {
    ledger.goal = null;
    ledger.goalsFound += 1;
  }
  if (card) hearAlbum(player, card.cardKey, answer.album ?? null);
  hearCharge(player, answer);
  hearPromised(player, answer);
  hearTask(player, answer.walkTask);
  if (newbieDay) ledger.weekCells = newbieDay.cell;
  hearBadges(player, answer.badgeUp);
  hearGains(player, answer.scanner);
  hearKit(player, answer.starterKit);
}

import type { ScanChargeResult } from '../../src/contract/scan.ts';
import type { Ground } from '../world/ground.ts';
import { pouchSummary, putStone, rockOfGround } from './pouch.ts';
import type { Turn } from './turn.ts';

export const chargeEvery = 5;
const brightXp = 40;

/** The first scan of a site on a day charges the scanner; the fifth is bright and brings a stone. */
export function chargeUp(turn: Turn, counted: boolean, ground: Ground | null) {
  const { charge } = turn.save;
  const fifth = counted && charge.lit === chargeEvery - 1;
  if (counted) charge.lit = fifth ? 0 : charge.lit + 1;
  const rock = rockOfGround(ground);
  const owed = fifth || charge.stonePending;
  const stone = owed && rock ? putStone(turn, rock) : null;
  if (owed) charge.stonePending = stone === null;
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

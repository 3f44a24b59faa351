import type { ScanCharge, ScanChargeResult } from '../../src/contract/scan.ts';
import type { Ground } from '../world/ground.ts';
import { pouchSummary, putStone, rockOfGround } from './pouch.ts';
import type { RequestContext } from './requestContext.ts';

export const chargeEvery = 5;

/**
 * The first scan of a site each day adds a scan charge. The fifth scan gives a stone and doubles
 * the experience.
 */
export function chargeUp(
  context: RequestContext,
  counted: boolean,
  ground: Ground | null,
  xp: number,
) {
  const { charge } = context.save;
  const fifth = counted && charge.lit === chargeEvery - 1;
  if (counted) charge.lit = fifth ? 0 : charge.lit + 1;
  const rock = rockOfGround(ground);
  if (fifth) charge.stonesOwed += 1;
  const stone = charge.stonesOwed > 0 && rock ? putStone(context, rock) : null;
  if (stone) charge.stonesOwed -= 1;
  const pending = rock ? 'pendingTrayFull' : 'pendingNoRock';
  const result: ScanChargeResult = {
    counted,
    fifth,
    every: chargeEvery,
    lit: charge.lit,
    bonusXp: fifth ? xp : 0,
    stone: fifth ? (stone ? 'given' : pending) : null,
  };
  const pouch = pouchSummary(context.save);
  const pouchStone = stone && { stone, count: pouch.count, cap: pouch.cap };
  return { result, pouchStone };
}

export const chargeState = ({ save: { charge } }: RequestContext): ScanCharge => ({
  lit: charge.lit,
  every: chargeEvery,
  stonePending: charge.stonesOwed > 0,
});

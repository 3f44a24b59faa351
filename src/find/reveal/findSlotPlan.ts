import { rarityLevel } from '@/cards/cardFinish';
import { posterTier } from '@/cards/posterGeometry';
import type { Tier } from '@/contract/card';
import { findRevealPlan, type RevealPlan, type RevealPlanInput } from '@/reveal/revealPlan';
import type { FindSlot } from '../findSlot';

export const findSlotLevel = (slot: FindSlot): number =>
  slot.kind === 'poster' ? posterTier(rarityLevel(slot.poster.finish)) : 1;

/** The card's previous finish, if this find has upgraded it. */
export const findSlotUpgradeFrom = (slot: FindSlot): Tier | null =>
  slot.kind === 'poster' && slot.finish?.upgraded ? slot.finish.previousFinish : null;

export const isSlotSealed = (slot: FindSlot): boolean =>
  slot.kind === 'poster' && slot.poster.seal === true;

export function findSlotPlan(
  slot: FindSlot,
  options: Pick<RevealPlanInput, 'nameDelay' | 'stamp' | 'reduceMotion'>,
): RevealPlan {
  return findRevealPlan({
    ...options,
    level: findSlotLevel(slot),
    seal: isSlotSealed(slot),
    upgrade: findSlotUpgradeFrom(slot) !== null,
  });
}

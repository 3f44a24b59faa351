/** Limits a number to 0…1. NaN and infinite values become 0. */
export const clamp01 = (share: number): number =>
  Number.isFinite(share) ? Math.min(1, Math.max(0, share)) : 0;

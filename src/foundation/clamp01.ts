/** A share from 0 to 1. What is no number counts as none. */
export const clamp01 = (share: number): number =>
  Number.isFinite(share) ? Math.min(1, Math.max(0, share)) : 0;

/** Moves the sweep without a finger. */
export type SweepAutoplay = {
  /** Duration of one pass across the pad. Null leaves the pad to the player. */
  autoPassMs: number | null;
  autoDelayMs?: number;
  /** Presses "Let the instrument finish it" as soon as it appears. */
  autoSkip: boolean;
  /** Starts with the instructions for the sweep. */
  coach: boolean;
};

type Controls = { moveFinger: (x: number) => void; liftFinger: () => void; skip: () => void };
type Seen = { done: boolean; skipOffered: boolean; dismissCoach: () => void };

export function useDevSweepDrive(
  _drive: SweepAutoplay | null,
  _sweep: Controls,
  _seen: Seen,
): void {}

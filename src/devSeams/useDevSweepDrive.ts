/** How a sweep moves without a finger. */
export type SweepDrive = {
  /** From one edge to the other; null leaves the finger to the player. */
  autoPassMs: number | null;
  autoDelayMs?: number;
  /** Lets the instrument finish as soon as it offers to. */
  autoSkip: boolean;
  /** The sweep explains itself first. */
  coach: boolean;
};

type Controls = { moveFinger: (x: number) => void; liftFinger: () => void; skip: () => void };
type Seen = { done: boolean; skipOffered: boolean; dismissCoach: () => void };

export function useDevSweepDrive(_drive: SweepDrive | null, _sweep: Controls, _seen: Seen): void {}

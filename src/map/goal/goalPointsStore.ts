import { createPlayerStore } from '@/api/stores/createPlayerStore';
import type { LatLng } from '@/contract/calls';

/** Positions that the camera shows once for each token, above a panel of this height. */
export type WhereToLookFit = { points: readonly LatLng[]; bottom: number; token: number | string };

type GoalPoints = {
  /** Points where the player's goal may be found. The main button leads there first. */
  goalPointIds: ReadonlySet<string> | null;
  /** Points with a ring on the map: those of the open panel's creature, or else of the goal. */
  ringPointIds: ReadonlySet<string> | null;
  /** The nearest of these points, which the camera shows. */
  fit: WhereToLookFit | null;
};

export const useGoalPoints = createPlayerStore<GoalPoints>({
  goalPointIds: null,
  ringPointIds: null,
  fit: null,
});

import { createPlayerStore } from '@/api/stores/createPlayerStore';
import type { WhereToLookFit } from '../view/useMapCamera';

type GoalPoints = {
  /** Where the player's goal may turn up: the main button leads there first. */
  goalPointIds: ReadonlySet<string> | null;
  /** What the map rings: the same, or the points of the creature that the player looks at. */
  ringPointIds: ReadonlySet<string> | null;
  /** The nearest of them, to be brought into view. */
  fit: WhereToLookFit | null;
};

export const useGoalPoints = createPlayerStore<GoalPoints>({
  goalPointIds: null,
  ringPointIds: null,
  fit: null,
});

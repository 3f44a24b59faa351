import { useMemo, useRef, useState } from 'react';
import { PlayerChangedError } from '@/api/apiErrors';
import type { LatLng } from '@/contract/calls';
import { openTab } from '@/foundation/openTab';
import {
  nearestWhereToLookPoints,
  nextAnchor,
  type WhereToLookPointsResult,
  whereToLookPointIds,
} from '@/goal/whereToLook';
import {
  knownGoalId,
  useClearWhereToLookTarget,
  useSetWhereToLookTarget,
  useTaxonSilhouette,
  useWhereToLookPoints,
  useWhereToLookTarget,
} from '@/goal/whereToLookQuery';
import { closeWhereToLook, useWhereToLookStore } from '@/goal/whereToLookStore';
import { usePlayerPosition } from '@/position/playerPositionStore';
import { classifyScanError } from '@/scan/scanFailure';
import { space } from '@/tokens/layout';
import { homeCall } from '@/tokens/screens';
import { showFailure } from '../explore/failureActions';

/** The goal's points on the map, and the props of the open panel. */
export function useWhereToLookMap() {
  const { data: cached } = useWhereToLookTarget();
  const asked = useWhereToLookStore((state) => state.panel);
  const available = cached?.available === true;
  const target = available ? cached.target : null;
  const open = available ? asked : null;
  const goalId = target?.taxonId ?? null;
  const panelId = open?.taxonId ?? null;
  const token = open?.token ?? null;

  const anchor = useWhereToLookAnchor();
  const goal = useWhereToLookPoints(goalId, anchor, available);
  const looked = useWhereToLookPoints(panelId, anchor, available);
  const [height, onHeight] = useState(0);

  const goalPointIds = useMemo(
    () => (goalId === null ? null : whereToLookPointIds(goal.data)),
    [goalId, goal.data],
  );
  const lookedIds = useMemo(() => whereToLookPointIds(looked.data), [looked.data]);
  const fresh = looked.isPlaceholderData ? undefined : looked.data;
  const fit = useMemo(() => fitOf(token, height, fresh), [token, height, fresh]);

  const set = useSetWhereToLookTarget();
  const clear = useClearWhereToLookTarget();
  const silhouette = useTaxonSilhouette(panelId);
  const isGoal = goalId === panelId;
  const isGoalNow = () => knownGoalId() === panelId;
  const panel =
    panelId === null
      ? null
      : {
          silhouette,
          result: looked.isError ? null : looked.data,
          isGoal,
          isSuggested: isGoal && target?.suggested === true,
          pending: set.isPending || clear.isPending,
          onMakeGoal: () => set.mutate(panelId, closing(token, isGoalNow)),
          onClearGoal: () =>
            clear.mutate(
              undefined,
              closing(token, () => !isGoalNow()),
            ),
          onPickOther: () => {
            closeWhereToLook();
            openTab('/collection');
          },
          onClose: closeWhereToLook,
          onHeight,
        };
  const ringPointIds = panelId === null ? goalPointIds : lookedIds;
  return { goalPointIds, ringPointIds, fit, token, panel };
}

/**
 * Closes the panel after a change of the goal. If the response was lost, the refetched goal shows
 * whether the change was made.
 */
const closing = (token: number | null, isMade: () => boolean) => {
  // The player may have opened another panel meanwhile.
  const close = () => {
    if (useWhereToLookStore.getState().panel?.token === token) closeWhereToLook();
  };
  return {
    onSuccess: close,
    onError: (error: Error) => {
      if (error instanceof PlayerChangedError) return;
      if (isMade()) close();
      else showFailure('goal', classifyScanError(error));
    },
  };
};

/**
 * The position around which points are requested. Re-renders the caller only after the player has
 * walked some distance.
 */
function useWhereToLookAnchor(): LatLng | null {
  const anchor = useRef<LatLng | null>(null);
  return usePlayerPosition(({ coords, trusted }) => {
    anchor.current = nextAnchor(anchor.current, trusted ? coords : null);
    return anchor.current;
  });
}

function fitOf(token: number | null, height: number, result?: WhereToLookPointsResult) {
  if (token === null || height === 0 || result?.kind !== 'ok') return null;
  const points = nearestWhereToLookPoints(result.data.points, homeCall.where.fitPoints);
  return points.length > 0 ? { points, bottom: height + space.lg, token: `where#${token}` } : null;
}

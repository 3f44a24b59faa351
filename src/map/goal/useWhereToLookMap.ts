import { useRouter } from 'expo-router';
import { useMemo, useRef, useState } from 'react';
import {
  nearestWhereToLookPoints,
  nextAnchor,
  type WhereToLookPointsResult,
  whereToLookPointIds,
} from '@/goal/whereToLook';
import {
  useClearWhereToLookTarget,
  useSetWhereToLookTarget,
  useTaxonSilhouette,
  useWhereToLookPoints,
  useWhereToLookTarget,
} from '@/goal/whereToLookQuery';
import { closeWhereToLook, useWhereToLookStore } from '@/goal/whereToLookStore';
import type { LatLng } from '@/points/geo';
import { usePlayerPlace } from '@/position/playerPlaceStore';
import { space } from '@/tokens/layout';
import { homeCall } from '@/tokens/screens';

/** What the map shows of the player's goal, and the panel of a creature that is asked for. */
export function useWhereToLookMap() {
  const router = useRouter();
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
  const panel =
    panelId === null
      ? null
      : {
          silhouette,
          result: looked.isError ? null : looked.data,
          isGoal,
          isSuggested: isGoal && target?.suggested === true,
          pending: set.isPending || clear.isPending,
          onMakeGoal: () => set.mutate(panelId, { onSuccess: closeWhereToLook }),
          onClearGoal: () => clear.mutate(undefined, { onSuccess: closeWhereToLook }),
          onPickOther: () => {
            closeWhereToLook();
            router.navigate('/collection');
          },
          onClose: closeWhereToLook,
          onHeight,
        };
  const ringPointIds = panelId === null ? goalPointIds : lookedIds;
  return { goalPointIds, ringPointIds, fit, token, panel };
}

/** Where the points are asked around. Draws the caller again only when the player has gone on for a while. */
function useWhereToLookAnchor(): LatLng | null {
  const anchor = useRef<LatLng | null>(null);
  return usePlayerPlace(({ coords, trusted }) => {
    anchor.current = nextAnchor(anchor.current, trusted ? coords : null);
    return anchor.current;
  });
}

function fitOf(token: number | null, height: number, result?: WhereToLookPointsResult) {
  if (token === null || height === 0 || result?.kind !== 'ok') return null;
  const points = nearestWhereToLookPoints(result.data.points, homeCall.where.fitPoints);
  return points.length > 0 ? { points, bottom: height + space.lg, token: `where#${token}` } : null;
}

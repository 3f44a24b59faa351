import { useRouter } from 'expo-router';
import { useEffect, useMemo, useRef, useState } from 'react';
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
import { setSelectedId, useMapSelection } from '../explore/selectionStore';
import { useGoalPoints } from './goalPointsStore';
import { WhereToLookPanel } from './WhereToLookPanel';

/** Follows the player's goal on the map, and shows the panel of a creature that is asked for. */
export function WhereToLook() {
  const router = useRouter();
  const { data: cached } = useWhereToLookTarget();
  const asked = useWhereToLookStore((state) => state.panel);
  const available = cached?.available === true;
  const target = available ? cached.target : null;
  const panel = available ? asked : null;
  const goalId = target?.taxonId ?? null;
  const panelId = panel?.taxonId ?? null;

  const anchor = useAnchor();
  const goal = useWhereToLookPoints(goalId, anchor, available);
  const looked = useWhereToLookPoints(panelId, anchor, available);
  const [height, setHeight] = useState(0);

  const goalPointIds = useMemo(
    () => (goalId === null ? null : whereToLookPointIds(goal.data)),
    [goalId, goal.data],
  );
  const lookedIds = useMemo(() => whereToLookPointIds(looked.data), [looked.data]);
  const ringPointIds = panelId === null ? goalPointIds : lookedIds;
  const token = panel?.token ?? null;
  const fresh = looked.isPlaceholderData ? undefined : looked.data;
  const fit = useMemo(() => fitOf(token, height, fresh), [token, height, fresh]);
  useEffect(
    () => useGoalPoints.setState({ goalPointIds, ringPointIds, fit }),
    [goalPointIds, ringPointIds, fit],
  );
  useSelectionOrPanel(token);

  const set = useSetWhereToLookTarget();
  const clear = useClearWhereToLookTarget();
  const silhouette = useTaxonSilhouette(panelId);
  if (panelId === null) return null;
  const isGoal = goalId === panelId;
  return (
    <WhereToLookPanel
      key={token}
      silhouette={silhouette}
      result={looked.isError ? null : looked.data}
      isGoal={isGoal}
      isSuggested={isGoal && target?.suggested === true}
      pending={set.isPending || clear.isPending}
      onMakeGoal={() => set.mutate(panelId, { onSuccess: closeWhereToLook })}
      onClearGoal={() => clear.mutate(undefined, { onSuccess: closeWhereToLook })}
      onPickOther={() => {
        closeWhereToLook();
        router.navigate('/collection');
      }}
      onClose={closeWhereToLook}
      onHeight={setHeight}
    />
  );
}

/** Draws the caller again only when the player has gone on for a while. */
function useAnchor(): LatLng | null {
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

/** The sheet of a point and the panel take the same place: the one that opens last has it. */
function useSelectionOrPanel(token: number | null): void {
  useEffect(() => {
    if (token !== null) setSelectedId(null);
  }, [token]);
  useEffect(
    () =>
      useMapSelection.subscribe(({ selectedId }, before) => {
        if (selectedId !== null && selectedId !== before.selectedId) closeWhereToLook();
      }),
    [],
  );
}

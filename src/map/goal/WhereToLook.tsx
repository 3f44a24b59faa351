import { useEffect } from 'react';
import { closeWhereToLook } from '@/goal/whereToLookStore';
import { setSelectedId, useMapSelection } from '../explore/selectionStore';
import { useGoalPoints } from './goalPointsStore';
import { useWhereToLookMap } from './useWhereToLookMap';
import { WhereToLookPanel } from './WhereToLookPanel';

/** Follows the player's goal on the map, and shows the panel of a creature that is asked for. */
export function WhereToLook() {
  const { goalPointIds, ringPointIds, fit, token, panel } = useWhereToLookMap();
  useEffect(
    () => useGoalPoints.setState({ goalPointIds, ringPointIds, fit }),
    [goalPointIds, ringPointIds, fit],
  );
  useSelectionOrPanel(token);
  return panel && <WhereToLookPanel key={token} {...panel} />;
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

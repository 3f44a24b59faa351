import { useEffect } from 'react';
import { closeWhereToLook } from '@/goal/whereToLookStore';
import { setSelectedId, useMapSelection } from '../explore/selectionStore';
import { useGoalPoints } from './goalPointsStore';
import { useWhereToLookMap } from './useWhereToLookMap';
import { WhereToLookPanel } from './WhereToLookPanel';

/** Shows the player's goal on the map, and the panel of a creature that the player asked about. */
export function WhereToLook() {
  const { goalPointIds, ringPointIds, fit, token, panel } = useWhereToLookMap();
  useEffect(
    () => useGoalPoints.setState({ goalPointIds, ringPointIds, fit }),
    [goalPointIds, ringPointIds, fit],
  );
  useSelectionOrPanel(token);
  return panel && <WhereToLookPanel key={token} {...panel} />;
}

/** The point sheet and the panel use the same slot, so opening one closes the other. */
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

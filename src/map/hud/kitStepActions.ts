import type { StarterKitItemId } from '@/contract/guidance';
import { followButton, selectPoint } from '../explore/mapKeyActions';
import { useMapPoints } from '../explore/mapPointsStore';
import { useMarkerPoints } from '../explore/markerPointsStore';

function select(id: string | undefined): boolean {
  if (id !== undefined) selectPoint(id);
  return id !== undefined;
}

/** Takes the step where the map has it. False when there is nothing to lead to. */
export function takeKitStep(step: StarterKitItemId): boolean {
  switch (step) {
    case 'firstCard':
      followButton();
      return true;
    case 'pointScan':
    case 'threeInAlbum':
      return select(useMapPoints.getState().nearestUnread?.point.id);
    case 'strongSignal':
      return select(useMarkerPoints.getState().find(({ signal }) => signal)?.id);
    default:
      return false;
  }
}

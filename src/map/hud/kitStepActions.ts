import { router } from 'expo-router';
import type { StarterKitItem } from '@/contract/guidance';
import { openTab } from '@/foundation/openTab';
import { kitItemAction, kitItemTextId, type StarterKitItemAction } from '@/guidance/starterKit';
import { selectPoint } from '../explore/mapKeyActions';
import { useMarkerPoints } from '../explore/markerPointsStore';

/** The player is already on the map, but the signal may be outside the view. */
function selectSignal(): void {
  const signal = useMarkerPoints.getState().find((point) => point.signal);
  if (signal) selectPoint(signal.id);
}

/** Opens the place where the player can reach this goal, if there is one. */
export function goToKitItem(item: StarterKitItem, nearestPoint: () => void): void {
  const ways: Record<StarterKitItemAction, () => void> = {
    map: () => {},
    pouch: () => router.navigate('/pouch'),
    album: () => openTab('/collection'),
    nearestPoint,
  };
  const id = kitItemTextId(item);
  if (id === 'strongSignal') selectSignal();
  else ways[kitItemAction(id)]();
}

import { router } from 'expo-router';
import type { StarterKitItem } from '@/contract/guidance';
import { kitItemAction, kitItemTextId, type StarterKitItemAction } from '@/guidance/starterKit';
import { selectPoint } from '../explore/mapKeyActions';
import { useMarkerPoints } from '../explore/markerPointsStore';

/** The map is the right place, and the signal may lie beyond its edge. */
function selectSignal(): void {
  const signal = useMarkerPoints.getState().find((point) => point.signal);
  if (signal) selectPoint(signal.id);
}

/** Leads to where a goal is reached, as far as the game knows a place. */
export function goToKitItem(item: StarterKitItem, nearestPoint: () => void): void {
  const ways: Record<StarterKitItemAction, () => void> = {
    map: () => {},
    pouch: () => router.navigate('/pouch'),
    album: () => router.navigate('/collection'),
    nearestPoint,
  };
  const id = kitItemTextId(item);
  if (id === 'strongSignal') selectSignal();
  else ways[kitItemAction(id)]();
}

import { router } from 'expo-router';
import type { StarterKitItem } from '@/contract/guidance';
import { kitItemAction, kitItemTextId, type StarterKitItemAction } from '@/guidance/starterKit';
import { selectPoint } from '../explore/mapKeyActions';
import { useMapPoints } from '../explore/mapPointsStore';
import { useMarkerPoints } from '../explore/markerPointsStore';

const ways: Record<StarterKitItemAction, () => void> = {
  map: () => {},
  pouch: () => router.push('/pouch'),
  album: () => router.navigate('/collection'),
  nearestPoint: () => select(useMapPoints.getState().nearestUnread?.point.id),
};

/** Leads to where a goal is reached, as far as the game knows a place. */
export function goToKitItem(item: StarterKitItem): void {
  const id = kitItemTextId(item);
  // The map is the right place, and the signal may lie beyond its edge.
  if (id === 'strongSignal') select(useMarkerPoints.getState().find(({ signal }) => signal)?.id);
  else ways[kitItemAction(id)]();
}

function select(id: string | undefined): void {
  if (id !== undefined) selectPoint(id);
}

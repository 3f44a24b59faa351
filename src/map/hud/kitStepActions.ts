import { router } from 'expo-router';
import type { StarterKitItemAction } from '@/guidance/starterKit';
import { selectPoint } from '../explore/mapKeyActions';
import { useMapPoints } from '../explore/mapPointsStore';
import { useMarkerPoints } from '../explore/markerPointsStore';

/** Leads to where a goal is reached, as far as the game knows a place. */
export const kitSteps: Record<StarterKitItemAction, () => void> = {
  map: () => {},
  pouch: () => router.push('/pouch'),
  album: () => router.navigate('/collection'),
  nearestPoint: () => select(useMapPoints.getState().nearestUnread?.point.id),
  signal: () => select(useMarkerPoints.getState().find(({ signal }) => signal)?.id),
};

function select(id: string | undefined): void {
  if (id !== undefined) selectPoint(id);
}

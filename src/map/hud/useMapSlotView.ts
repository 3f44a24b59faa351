import { useStarterKitStore } from '@/api/stores/starterKitStore';
import { useGuestWallKnown } from '@/asks/guestWallStore';
import { useAfterScan } from '../explore/useAfterScan';

/** What the wide plate shows: the first goals; what follows them for a guest; or what the next walk is for. */
export type MapSlotView = 'kit' | 'guest' | 'task';

export function useMapSlotView(): MapSlotView {
  const hasKit = useAfterScan(useStarterKitStore(({ kit }) => kit?.status === 'open'));
  const walled = useGuestWallKnown();
  if (hasKit) return 'kit';
  return walled ? 'guest' : 'task';
}

import { useStarterKitStore } from '@/api/stores/starterKitStore';
import { useGuestWallKnown } from '@/asks/guestWallStore';
import { useAfterScan } from '../explore/useAfterScan';

/** Content of the wide plate: the starter kit, the offer for a guest after it, or the walk task. */
type MapSlotView = 'kit' | 'guest' | 'task';

export function useMapSlotView(): MapSlotView {
  const hasKit = useAfterScan(useStarterKitStore(({ kit }) => kit?.status === 'open'));
  const walled = useGuestWallKnown();
  if (hasKit) return 'kit';
  return walled ? 'guest' : 'task';
}

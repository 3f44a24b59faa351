import { invalidateQuery } from '@/api/invalidateQueries';
import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import { createPlayerStore } from '@/api/stores/createPlayerStore';

type HudSheet = 'kit' | 'week' | 'task';

export const useHudSheet = createPlayerStore<{ open: HudSheet | null }>({ open: null });

export function openHudSheet(open: HudSheet): void {
  useHudSheet.setState({ open });
  // Both show the newbie week. After midnight, the new day can fill a cell too.
  if (open === 'kit' || open === 'week') void invalidateQuery(queryClient, ME_KEY);
}
export const closeHudSheet = (): void => useHudSheet.setState({ open: null });

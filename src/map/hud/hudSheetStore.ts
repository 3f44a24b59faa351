import { invalidateQuery } from '@/api/invalidateQueries';
import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import { createPlayerStore } from '@/api/stores/createPlayerStore';

type HudSheet = 'kit' | 'week' | 'task';

export const useHudSheet = createPlayerStore<{ open: HudSheet | null }>({ open: null });

export function openHudSheet(open: HudSheet): void {
  useHudSheet.setState({ open });
  // Both sheets show the newbie week, whose next cell can be filled after midnight.
  if (open === 'kit' || open === 'week') void invalidateQuery(queryClient, ME_KEY);
}
export const closeHudSheet = (): void => useHudSheet.setState({ open: null });

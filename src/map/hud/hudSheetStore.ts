import { createPlayerStore } from '@/api/stores/createPlayerStore';

/** What a plate of the head-up display opens. */
type HudSheet = 'kit' | 'week' | 'task';

/** The sheets are drawn with what else opens over the map. */
export const useHudSheet = createPlayerStore<{ open: HudSheet | null }>({ open: null });

export const openHudSheet = (open: HudSheet): void => useHudSheet.setState({ open });
export const closeHudSheet = (): void => useHudSheet.setState({ open: null });

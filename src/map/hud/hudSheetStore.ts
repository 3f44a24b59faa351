import { createPlayerStore } from '@/api/stores/createPlayerStore';

type HudSheet = 'kit' | 'week' | 'task';

export const useHudSheet = createPlayerStore<{ open: HudSheet | null }>({ open: null });

export const openHudSheet = (open: HudSheet): void => useHudSheet.setState({ open });
export const closeHudSheet = (): void => useHudSheet.setState({ open: null });

import { useFontScale } from '@/foundation/ui/useFontScale';

export const useHudScale = (): number => useFontScale();

import { useFontScale } from '@/foundation/ui/useFontScale';

/** By how much the letters of the head-up display are larger. */
export const useHudScale = (): number => useFontScale();

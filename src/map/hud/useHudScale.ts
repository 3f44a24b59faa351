import { useFontScale } from '@/foundation/ui/useFontScale';
import { findScreen } from '@/tokens/screens';

/** By how much the letters of the head-up display are larger. */
export const useHudScale = (): number => useFontScale(findScreen.maxFontScale);

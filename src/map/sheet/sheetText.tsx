import { Text, type TextProps } from 'react-native';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { findScreen } from '@/tokens/screens';

/** How far the sheet follows the phone's text size. Heights that hold text are multiplied by it. */
export const useSheetFontScale = (): number => useFontScale(findScreen.maxFontScale);

/** Text that grows with the phone's text size as far as the sheet's fixed rows have room for it. */
export function SheetText(props: TextProps) {
  return <Text maxFontSizeMultiplier={findScreen.maxFontScale} {...props} />;
}

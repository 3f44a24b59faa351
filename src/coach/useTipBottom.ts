import { useFontScale } from '@/foundation/ui/useFontScale';
import { mapHudLayout } from '@/tokens/dock';
import { coachMark, mapHudHeight } from '@/tokens/layout';
import { coachPlateHeight } from './coachMarks';
import { useCoachStore } from './coachStore';

/** Lower edge of the coach mark below a row of the map's head-up display; 0 without one. */
export function useTipBottom(safeTop: number): number {
  const fontScale = useFontScale();
  const tip = useCoachStore(({ shown }) => shown);
  const { row1Top, row2Bottom } = mapHudLayout(safeTop);
  const control = { kit: row1Top + mapHudHeight, walk: row2Bottom };
  if (tip !== 'kit' && tip !== 'walk') return 0;
  return control[tip] + coachMark.gap + coachPlateHeight(fontScale);
}

import { useWindowDimensions } from 'react-native';
import { coachPlateHeight } from '@/coach/coachMarks';
import { useCoachStore } from '@/coach/coachStore';
import { mapHudLayout } from '@/tokens/dock';
import { mapHudHeight } from '@/tokens/layout';
import { onboarding } from '@/tokens/screens';

/** Where the tip ends that hangs below a row of the HUD; 0 without one. */
export function useTipBottom(safeTop: number): number {
  const { fontScale } = useWindowDimensions();
  const tip = useCoachStore(({ shown }) => shown);
  const { row1Top, row2Bottom } = mapHudLayout(safeTop);
  const control = { kit: row1Top + mapHudHeight, walk: row2Bottom };
  if (tip !== 'kit' && tip !== 'walk') return 0;
  return control[tip] + onboarding.coach.gap + coachPlateHeight(fontScale);
}

import {
  consumeNewbieFill,
  useNewbieWeek,
  useNewbieWeekPendingFill,
} from '@/api/stores/newbieWeekStore';
import type { NewbieWeek } from '@/contract/guidance';

/** The newbie week as the screens show it; null once it is over. */
export const useShownNewbieWeek = (): NewbieWeek | null => useNewbieWeek();

/** The cell that has not been animated yet, and the function to call afterwards. */
export const useShownNewbieFill = () => ({
  cell: useNewbieWeekPendingFill(),
  consume: consumeNewbieFill,
});

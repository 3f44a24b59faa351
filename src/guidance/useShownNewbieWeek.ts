import {
  consumeNewbieFill,
  useNewbieWeek,
  useNewbieWeekPendingFill,
} from '@/api/stores/newbieWeekStore';
import type { NewbieWeek } from '@/contract/guidance';

/** The first week as the screens show it; null once it is over. */
export const useShownNewbieWeek = (): NewbieWeek | null => useNewbieWeek();

/** The day that is still to be seen filling in, and what to call once it was. */
export const useShownNewbieFill = () => ({
  cell: useNewbieWeekPendingFill(),
  consume: consumeNewbieFill,
});

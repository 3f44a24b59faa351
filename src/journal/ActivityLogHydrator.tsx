import { useEffect } from 'react';
import { hydrateActivityLog } from './activityLogStore';

/** Brings back the journal of earlier runs. Draws nothing. */
export function ActivityLogHydrator() {
  useEffect(hydrateActivityLog, []);
  return null;
}

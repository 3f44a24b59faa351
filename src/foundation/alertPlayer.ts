import { appState } from '@/platform/appState/appState';
import { systemAlert } from '@/platform/systemAlert/systemAlert';
import type { SystemAlert } from '@/platform/systemAlert/systemAlertTypes';
import { layOver } from './laidOverStore';

/** Shows a dialog of the phone itself. Nothing of the game speaks up beneath it. */
export const alertPlayer: SystemAlert = async (...dialog) => {
  const ends = [layOver()];
  // Android may take a dialog away together with its screen, without a word.
  const returned = new Promise<void>((resolve) => {
    ends.push(appState.subscribe((state) => state === 'active' && resolve()));
  });
  await Promise.race([systemAlert(...dialog), returned]);
  for (const end of ends) end();
};

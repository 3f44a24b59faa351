import { appState } from '@/platform/appState/appState';
import { type SystemAlert, systemAlert } from '@/platform/systemAlert/systemAlert';
import { registerOverlay } from './openOverlaysStore';

/**
 * Shows a native system dialog. It counts as an open overlay, so that no prompt of the game appears
 * beneath it.
 */
export const showSystemAlert: SystemAlert = async (...dialog) => {
  const ends = [registerOverlay()];
  // Android may close a dialog together with its activity, without calling back. So returning to
  // the app ends it too.
  const returned = new Promise<void>((resolve) => {
    // In the background, the dialog waits until the player returns.
    let isOpen = appState.isActive();
    ends.push(
      appState.subscribe((state) => {
        if (state !== 'active') return;
        if (isOpen) resolve();
        isOpen = true;
      }),
    );
  });
  await Promise.race([systemAlert(...dialog), returned]);
  for (const end of ends) end();
};

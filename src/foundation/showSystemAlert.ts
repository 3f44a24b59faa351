import { appState } from '@/platform/appState/appState';
import { type SystemAlert, systemAlert } from '@/platform/systemAlert/systemAlert';
import { registerOverlay } from './openOverlaysStore';

/**
 * Shows a native system dialog. It counts as an open overlay, so that no prompt of the game appears
 * beneath it.
 */
export const showSystemAlert: SystemAlert = async (...dialog) => {
  const ends = [registerOverlay()];
  // React Native loses a dialog that is requested just as the app leaves the screen, and never calls
  // back. So returning to the app ends it too.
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

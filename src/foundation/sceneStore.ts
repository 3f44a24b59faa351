import { create } from 'zustand';

/** Whether a full-screen scene is playing that ends when the app goes to the background. */
const useScene = create<{ playing: boolean }>()(() => ({ playing: false }));

export const setScenePlaying = (playing: boolean): void => useScene.setState({ playing });

/**
 * Resolves when no scene is playing. Wait for it before opening another app, such as the share
 * sheet.
 */
export function sceneOver(): Promise<void> {
  return new Promise((resolve) => {
    if (!useScene.getState().playing) return resolve();
    const stop = useScene.subscribe(({ playing }) => {
      if (playing) return;
      stop();
      resolve();
    });
  });
}

import { create } from 'zustand';

/** Whether a scene fills the screen that ends when the app is put away. */
const useScene = create<{ playing: boolean }>()(() => ({ playing: false }));

export const setScenePlaying = (playing: boolean): void => useScene.setState({ playing });

/** Whatever covers the app with another one waits for this. */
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

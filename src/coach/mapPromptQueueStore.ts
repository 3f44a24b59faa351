import { useEffect } from 'react';
import { createPhoneStore } from '@/foundation/phoneStore';
import { duration } from '@/tokens/layout';
import { type MapPrompt, type MapTurns, nextMapPrompt } from './mapPromptQueue';

/** The queue of map prompts: whether the map is free, and which prompts wait. */
export const useMapTurns = createPhoneStore<MapTurns>(() => ({
  map: 'away',
  waiting: [],
  settling: false,
}));

const { getState, setState } = useMapTurns;

/** Only the map calls this, to report its state. */
export const setMapState = (map: MapTurns['map']): void => setState({ map });

function wait(prompt: MapPrompt): () => void {
  setState(({ waiting }) => ({ waiting: [...waiting, prompt] }));
  return () => {
    if (nextMapPrompt(getState()) === prompt) settle();
    setState(({ waiting }) => ({ waiting: waiting.filter((other) => other !== prompt) }));
  };
}

/**
 * Blocks the queue briefly. An overlay that the prompt has opened reports itself as soon as it is
 * mounted.
 */
function settle(): void {
  setState({ settling: true });
  setTimeout(() => setState({ settling: false }), duration.slow);
}

/**
 * True while this prompt is first in the queue and the map is free. The prompt itself counts as a
 * cover; a prompt of higher priority takes its place.
 */
export function useMapPrompt(prompt: MapPrompt, hasSomething: boolean): boolean {
  useEffect(() => (hasSomething ? wait(prompt) : undefined), [prompt, hasSomething]);
  return useMapTurns((turns) => hasSomething && nextMapPrompt(turns) === prompt);
}

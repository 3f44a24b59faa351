import { useEffect } from 'react';
import { createPhoneStore } from '@/foundation/phoneStore';
import { duration } from '@/tokens/layout';
import { type MapTurns, type MapVoice, whoseTurn } from './mapTurns';

/** The one place that knows whether the map is free, and who speaks next. */
export const useMapTurns = createPhoneStore<MapTurns>(() => ({
  map: 'away',
  waiting: [],
  settling: false,
}));

const { getState, setState } = useMapTurns;

/** For the map alone, which knows what goes on on it. */
export const tellMap = (map: MapTurns['map']): void => setState({ map });

function wait(voice: MapVoice): () => void {
  setState(({ waiting }) => ({ waiting: [...waiting, voice] }));
  return () => {
    if (whoseTurn(getState()) === voice) settle();
    setState(({ waiting }) => ({ waiting: waiting.filter((other) => other !== voice) }));
  };
}

/** What was opened tells by itself that it has the player's eyes, as soon as it is drawn. */
function settle(): void {
  setState({ settling: true });
  setTimeout(() => setState({ settling: false }), duration.slow);
}

/**
 * True once it is this one's turn. It ends as soon as something has the player's eyes, the caller's own
 * word included; and when somebody comes who goes first, whoever is still there then steps back.
 */
export function useMapTurn(voice: MapVoice, hasSomething: boolean): boolean {
  useEffect(() => (hasSomething ? wait(voice) : undefined), [voice, hasSomething]);
  return useMapTurns((turns) => hasSomething && whoseTurn(turns) === voice);
}

/**
 * Whatever the map says or asks of its own accord, in the order in which it has its say. Whoever joins takes
 * a place here, and asks `useMapTurn`.
 */
const mapVoices = [
  /** What follows an event on a screen of its own: `src/map/chain` knows their order. */
  'screen',
  /** A friend's code that the server has refused. */
  'code',
  /** Creatures that were completed while the player was away. */
  'whileAway',
  /** Plates of new badges. */
  'badges',
  /** The offer to save the album. */
  'saveAlbum',
  /** The offer to tell of low tides. */
  'lowTide',
  /** The scan charge explains itself. */
  'charge',
  'tip',
] as const;
export type MapVoice = (typeof mapVoices)[number];

export type MapTurns = {
  /** "away": another screen is in view. "busy": something on the map has the player's eyes. */
  map: 'away' | 'busy' | 'free';
  waiting: readonly MapVoice[];
  /** Whoever had the turn has just given it up: what they have opened may not be in view yet. */
  settling: boolean;
};

export const whoseTurn = ({ map, waiting, settling }: MapTurns): MapVoice | null =>
  map === 'free' && !settling ? (mapVoices.find((voice) => waiting.includes(voice)) ?? null) : null;

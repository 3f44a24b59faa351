/**
 * Whatever the map says or asks of its own accord, in the order in which it has its say:
 * a screen that follows an event, creatures completed while the player was away, plates of new badges, the offer to save the album, the charge that
 * explains itself, a tip. Whoever joins takes a place in this list, and asks `useMapTurn`.
 */
const mapVoices = ['screen', 'whileAway', 'badges', 'saveAlbum', 'charge', 'tip'] as const;
export type MapVoice = (typeof mapVoices)[number];

export type MapTurns = {
  /** "away": another screen is in view. "busy": something on the map has the player's eyes. */
  map: 'away' | 'busy' | 'free';
  waiting: readonly MapVoice[];
};

export const whoseTurn = ({ map, waiting }: MapTurns): MapVoice | null =>
  map === 'free' ? (mapVoices.find((voice) => waiting.includes(voice)) ?? null) : null;

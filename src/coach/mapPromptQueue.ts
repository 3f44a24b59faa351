/**
 * Everything that the map shows or asks without a press, in order of priority. To add a prompt,
 * list it here and call `useMapPrompt`.
 */
const mapPrompts = [
  /** Screens that open after an event. `src/map/chain` defines their order. */
  'screen',
  /** A friend's code that the server has rejected. */
  'code',
  /** Creatures that were completed while the player was away. */
  'whileAway',
  'badges',
  'saveAlbum',
  /** The offer to remind the player of low tides. */
  'lowTide',
  /** The explanation of the scan charge. */
  'charge',
  'tip',
] as const;
export type MapPrompt = (typeof mapPrompts)[number];

export type MapTurns = {
  /**
   * "away": another screen is shown. "busy": something covers the map or uses it, such as a sheet
   * or a scan.
   */
  map: 'away' | 'busy' | 'free';
  waiting: readonly MapPrompt[];
  /** A prompt has just ended, and the overlay that it opened may not be mounted yet. */
  settling: boolean;
};

export const nextMapPrompt = ({ map, waiting, settling }: MapTurns): MapPrompt | null =>
  map === 'free' && !settling
    ? (mapPrompts.find((prompt) => waiting.includes(prompt)) ?? null)
    : null;

import { distanceM, type Position } from '../../world/position.ts';

const minuteMs = 60_000;
const hourMs = 60 * minuteMs;

/** The precision of a timestamp. Null for a full hour, which reveals nothing. */
const stepOf = (ms: number): number | null =>
  ms % hourMs === 0 ? null : ([minuteMs, 1000].find((step) => ms % step === 0) ?? 1);

/** Size of a grid cell. Everything nearby is in the same cell or in one next to it. */
const cellDegrees = 0.05;
const cellOf = (degrees: number) => Math.floor(degrees / cellDegrees);

/**
 * Private data of a player, collected from the requests of their phones. It must not appear in
 * responses to others.
 */
export type Person = {
  /** Part of everything that identifies the player: account, email and device ids. */
  realName: string;
  secrets: Set<string>;
  /** Points that the player has scanned. */
  points: Set<string>;
  /** Places that the player received with distance and direction, such as that of a real find. */
  knownPlaces: Set<string>;
  wasAt(place: Position): void;
  /** True if the player has been within this distance. */
  hasBeenNear(place: Position, meters: number): boolean;
  didSomething(at: Date): void;
  /** True if the player sent a request at this time, with the precision of the timestamp. */
  wasBusyAt(ms: number): boolean;
  /** The name that others saw, once the player was deleted. */
  formerName: string | null;
};

export function newPerson(realName: string): Person {
  const places = new Map<string, Position[]>();
  const moments = new Set<string>();
  const cell = (row: number, column: number) => places.get(`${row} ${column}`) ?? [];
  return {
    realName,
    secrets: new Set([realName]),
    points: new Set(),
    knownPlaces: new Set(),
    formerName: null,
    wasAt: ({ lat, lng }) => {
      const key = `${cellOf(lat)} ${cellOf(lng)}`;
      const known = places.get(key) ?? [];
      if (known.some((place) => place.lat === lat && place.lng === lng)) return;
      places.set(key, [...known, { lat, lng }]);
    },
    hasBeenNear: (place, meters) => {
      if (places.size === 0) return false;
      const [row, column] = [cellOf(place.lat), cellOf(place.lng)];
      return [row - 1, row, row + 1].some((r) =>
        [column - 1, column, column + 1].some((c) =>
          cell(r, c).some((known) => distanceM(known, place) <= meters),
        ),
      );
    },
    didSomething: (at) => {
      for (const step of [1, 1000, minuteMs]) {
        moments.add(`${step} ${Math.floor(at.getTime() / step)}`);
      }
    },
    wasBusyAt: (ms) => {
      const step = stepOf(ms);
      return step !== null && moments.has(`${step} ${ms / step}`);
    },
  };
}

import { distanceM, type Position } from '../../world/position.ts';

const minuteMs = 60_000;
const hourMs = 60 * minuteMs;

/** In which steps this moment is told; null for whole hours, which tell nothing of anybody. */
const stepOf = (ms: number): number | null =>
  ms % hourMs === 0 ? null : ([minuteMs, 1000].find((step) => ms % step === 0) ?? 1);

/** Wide enough for a cell and those around it to hold all that is near. */
const cellDegrees = 0.05;
const cellOf = (degrees: number) => Math.floor(degrees / cellDegrees);

/** What belongs to somebody, as their own phones have sent it. Others are to hear nothing of it. */
export type Person = {
  /** Part of all that names them: their account, their address, the ids of their phones. */
  realName: string;
  secrets: Set<string>;
  /** The points that they have scanned. */
  points: Set<string>;
  /** Places that they were told of together with the way there, such as where a find comes from. */
  knownPlaces: Set<string>;
  wasAt(place: Position): void;
  /** Whether they have been within so many metres. */
  hasBeenNear(place: Position, meters: number): boolean;
  didSomething(at: Date): void;
  /** Whether they have done something at this very moment, as exactly as it is told. */
  wasBusyAt(ms: number): boolean;
  /** By this name others knew them, until they deleted everything. */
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

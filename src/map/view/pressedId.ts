import type { Feature } from 'geojson';

/** The id of the point whose sign was pressed. */
export function pressedId({ properties }: Feature): string | null {
  const id: unknown = properties?.id;
  return typeof id === 'string' ? id : null;
}

import type { Feature } from 'geojson';

export function pressedId({ properties }: Feature): string | null {
  const id: unknown = properties?.id;
  return typeof id === 'string' ? id : null;
}

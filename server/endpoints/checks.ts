import { z } from 'zod';
import { ApiFault } from '../http/apiFault.ts';
import type { Position } from '../world/position.ts';

export const latitude = z.number().min(-90).max(90);
export const longitude = z.number().min(-180).max(180);
export const empty = z.object({});

const queryPosition = z.object({ lat: latitude, lng: longitude });

/** A position from two query parameters; null when neither is there. */
export function positionIn(query: URLSearchParams, lat = 'lat', lng = 'lng'): Position | null {
  if (!query.get(lat) && !query.get(lng)) return null;
  const parsed = queryPosition.safeParse({
    lat: Number(query.get(lat) || Number.NaN),
    lng: Number(query.get(lng) || Number.NaN),
  });
  if (!parsed.success) throw new ApiFault(400, 'BAD_PARAMS', { details: `${lat}, ${lng}` });
  return parsed.data;
}

export function neededPosition(query: URLSearchParams, lat = 'lat', lng = 'lng'): Position {
  const position = positionIn(query, lat, lng);
  if (!position) throw new ApiFault(400, 'BAD_PARAMS', { details: `${lat}, ${lng}` });
  return position;
}

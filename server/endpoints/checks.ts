import { z } from 'zod';

export const latitude = z.number().min(-90).max(90);
export const longitude = z.number().min(-180).max(180);

/** A number in a query string. */
export const inQuery = (number: z.ZodType<number, number>) =>
  z.string().trim().min(1).transform(Number).pipe(number);

export const positionInQuery = { lat: inQuery(latitude), lng: inQuery(longitude) };

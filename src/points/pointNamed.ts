import { toWireId } from '@/contract/schema';

/** Finds a point by the id in a URL or push notification, where numeric ids are texts. */
export const pointNamed = <Point extends { id: string }>(points: readonly Point[], name: string) =>
  points.find(({ id }) => id === name || String(toWireId(id)) === name);

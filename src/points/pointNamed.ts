import { sentId } from '@/contract/reading';

/** What an address or a message calls a point: messages have no numbers, only texts. */
export const pointNamed = <Point extends { id: string }>(points: readonly Point[], name: string) =>
  points.find(({ id }) => id === name || String(sentId(id)) === name);

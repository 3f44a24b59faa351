import type { MapFilter } from '@/platform/map/mapTypes';

// What a layer takes from the properties of the feature that it draws.

export const numberOf = (name: string) => ['get', name] as unknown as number;
export const textOf = (name: string) => ['get', name] as unknown as string;

export const isOne = (name: string): MapFilter => ['==', ['get', name], 1];
export const isText = (name: string, text: string): MapFilter => ['==', ['get', name], text];

/** Reasons why a read point has something new; "alive" stands for one that nobody knows. */
const knownReasons = ['rain', 'frost', 'walk'];
const revivedBy = (reasons: string[]) =>
  ['in', ['get', 'revival'], ['literal', reasons]] as unknown as MapFilter;
export const isRevived = revivedBy([...knownReasons, 'alive']);
export const isRevivedUnknown = isText('revival', 'alive');
export const isRevivedKnown = revivedBy(knownReasons);
export const revivalImage = ['concat', 'revival-', ['get', 'revival']] as unknown as string;

import type { MapFilter } from '@/platform/map/mapTypes';

// MapLibre expressions that read a property of the feature, typed as its value.

export const numberProperty = (name: string) => ['get', name] as unknown as number;
export const textProperty = (name: string) => ['get', name] as unknown as string;

export const isOne = (name: string): MapFilter => ['==', ['get', name], 1];
export const isText = (name: string, text: string): MapFilter => ['==', ['get', name], text];

/** Reasons why a read point has new content. Unknown reasons are shown as "alive". */
const knownReasons = ['rain', 'frost', 'walk'];
const revivedBy = (reasons: string[]) =>
  ['in', ['get', 'revival'], ['literal', reasons]] as unknown as MapFilter;
export const isRevived = revivedBy([...knownReasons, 'alive']);
export const isRevivedUnknown = isText('revival', 'alive');
export const isRevivedKnown = revivedBy(knownReasons);
export const revivalImage = ['concat', 'revival-', ['get', 'revival']] as unknown as string;

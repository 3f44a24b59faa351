import type { MapFilter } from '@/platform/map/mapTypes';

// MapLibre expressions that read a property of the feature, typed as its value.

export const numberProperty = (name: string) => ['get', name] as unknown as number;
export const textProperty = (name: string) => ['get', name] as unknown as string;

export const isOne = (name: string): MapFilter => ['==', ['get', name], 1];
export const isText = (name: string, text: string): MapFilter => ['==', ['get', name], text];

import { TurboModuleRegistry } from 'react-native';

/** Whether this build carries the native map. */
export function hasMap(): boolean {
  return TurboModuleRegistry.get('MLRNMapViewModule') !== null;
}

import { TurboModuleRegistry } from 'react-native';

/** True if this build contains the native map. */
export function hasMap(): boolean {
  return TurboModuleRegistry.get('MLRNMapViewModule') !== null;
}

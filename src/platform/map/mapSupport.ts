import { TurboModuleRegistry } from 'react-native';

export function hasMap(): boolean {
  return TurboModuleRegistry.get('MLRNMapViewModule') !== null;
}

import { useLocalSearchParams } from 'expo-router';
import { MapSheet } from '../mapSheet';
import type { MapCaseNames } from '../seams/useDevMapCases';
import { MapCase } from '../showcases/MapCase';

export default function MapRoute() {
  const { signalCase, poolCase, finderCase, chargeCase, newbieCase } =
    useLocalSearchParams<MapCaseNames>();
  const isCase = signalCase ?? poolCase ?? finderCase ?? chargeCase ?? newbieCase;
  return isCase ? <MapCase newbieCase={newbieCase} /> : <MapSheet />;
}

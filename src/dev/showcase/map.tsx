import { useLocalSearchParams } from 'expo-router';
import { MapSheet } from '../mapSheet';
import { MapCase, type MapCaseNames } from '../showcases/MapCase';

export default function MapRoute() {
  const { signalCase, poolCase, finderCase, chargeCase, newbieCase, step } =
    useLocalSearchParams<MapCaseNames>();
  const isCase = signalCase ?? poolCase ?? finderCase ?? chargeCase ?? newbieCase;
  const names = { signalCase, poolCase, finderCase, chargeCase, newbieCase, step };
  return isCase ? <MapCase {...names} /> : <MapSheet />;
}

import { useLocalSearchParams } from 'expo-router';
import { QueryProvider } from '@/api/QueryProvider';
import { MapSheet } from '../mapSheet';
import { MapCase } from '../showcases/MapCase';
import type { MapCaseNames } from '../showcases/useMapCases';

export default function MapRoute() {
  const { signalCase, poolCase, finderCase, chargeCase, newbieCase } =
    useLocalSearchParams<MapCaseNames>();
  const isCase = signalCase ?? poolCase ?? finderCase ?? chargeCase ?? newbieCase;
  if (isCase) return <MapCase newbieCase={newbieCase} />;
  return (
    <QueryProvider>
      <MapSheet />
    </QueryProvider>
  );
}

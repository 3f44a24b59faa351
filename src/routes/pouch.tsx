import { useLocalSearchParams } from 'expo-router';
import { LazyPart } from '@/shell/LazyPart';

export default function PouchRoute() {
  const { for: purpose } = useLocalSearchParams<{ for?: string }>();
  return <LazyPart part="pouch" forTrade={purpose === 'trade'} />;
}

import { useLocalSearchParams } from 'expo-router';
import { Later } from '@/shell/Later';

export default function PouchRoute() {
  const { for: purpose } = useLocalSearchParams<{ for?: string }>();
  return <Later part="pouch" forTrade={purpose === 'trade'} />;
}

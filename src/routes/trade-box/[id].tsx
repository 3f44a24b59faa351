import { useLocalSearchParams } from 'expo-router';
import { Later } from '@/shell/Later';

export default function TradeBoxRoute() {
  const params = useLocalSearchParams<{ id: string | string[] }>();
  const id = [params.id].flat()[0] ?? '';
  return <Later key={id} part="tradeBox" waiting={null} id={id} />;
}

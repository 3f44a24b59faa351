import { useLocalSearchParams } from 'expo-router';
import { LazyPart } from '@/shell/LazyPart';

export default function TradeBoxRoute() {
  const params = useLocalSearchParams<{ id: string | string[] }>();
  const id = [params.id].flat()[0] ?? '';
  return <LazyPart key={id} part="tradeBox" waiting={null} id={id} />;
}

import { useLocalSearchParams } from 'expo-router';
import { TradeBoxCase } from '../../../showcases/friendsAndBoxes';

export default function TradeBoxRoute() {
  const { id = '' } = useLocalSearchParams<{ id?: string }>();
  return <TradeBoxCase key={id} id={id} />;
}

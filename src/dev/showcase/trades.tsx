import { useLocalSearchParams } from 'expo-router';
import { useWalkedCases } from '../samples';
import { TradesCase } from '../showcases/tradeCases';

const walked = [
  'screenMore',
  'screenLong',
  'screenWaiting',
  'screenLimit',
  'screenEarly',
  'screenGuest',
  'tradeMany',
  'tradeFromShelf',
  'tradeLong',
].map((name) => `/trades?tradeCase=${name}`);

export default function TradesRoute() {
  useWalkedCases(walked);
  const { tradeCase } = useLocalSearchParams<{ tradeCase?: string }>();
  return <TradesCase key={tradeCase} name={tradeCase} />;
}

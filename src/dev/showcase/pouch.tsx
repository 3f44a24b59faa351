import { useLocalSearchParams } from 'expo-router';
import { PouchSheet } from '../pouchSheet';
import { PouchCase } from '../showcases/pouchCases';

type Params = { pouchCase?: string; giftCase?: string; tradeCase?: string };

export default function PouchRoute() {
  const { pouchCase, giftCase, tradeCase } = useLocalSearchParams<Params>();
  const name = pouchCase ?? giftCase ?? tradeCase;
  return name ? <PouchCase key={name} {...{ pouchCase, giftCase, tradeCase }} /> : <PouchSheet />;
}

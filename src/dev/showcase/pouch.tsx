import { useLocalSearchParams } from 'expo-router';
import { PouchSheet } from '../pouchSheet';
import { PouchCase } from '../showcases/pouchCases';

type Params = { pouchCase?: string; chargeCase?: string; giftCase?: string; tradeCase?: string };

export default function PouchRoute() {
  const { pouchCase, chargeCase, giftCase, tradeCase } = useLocalSearchParams<Params>();
  const name = pouchCase ?? chargeCase ?? giftCase ?? tradeCase;
  return name ? <PouchCase key={name} {...{ giftCase, tradeCase }} /> : <PouchSheet />;
}

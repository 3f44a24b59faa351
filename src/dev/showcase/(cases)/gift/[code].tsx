import { useLocalSearchParams } from 'expo-router';
import { GiftOpenCase } from '../../../showcases/friendsAndBoxes';

export default function GiftRoute() {
  const { giftCase = '' } = useLocalSearchParams<{ giftCase?: string }>();
  return <GiftOpenCase key={giftCase} name={giftCase} />;
}

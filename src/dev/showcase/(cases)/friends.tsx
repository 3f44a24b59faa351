import { useLocalSearchParams } from 'expo-router';
import { FriendsCase } from '../../showcases/friendsAndBoxes';

export default function FriendsRoute() {
  const { giftCase = '' } = useLocalSearchParams<{ giftCase?: string }>();
  return <FriendsCase key={giftCase} name={giftCase} />;
}

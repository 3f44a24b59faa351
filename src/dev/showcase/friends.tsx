import { useLocalSearchParams } from 'expo-router';
import { useWalkedCases } from '../samples';
import { FriendsCase } from '../showcases/friendsAndBoxes';

const walked = [
  'friendsList',
  'friendsEmpty',
  'friendsError',
  'friendSheet',
  'friendSheetReply',
].map((name) => `/friends?giftCase=${name}`);

export default function FriendsRoute() {
  useWalkedCases(walked);
  const { giftCase } = useLocalSearchParams<{ giftCase?: string }>();
  return <FriendsCase key={giftCase} name={giftCase} />;
}

import { useLocalSearchParams } from 'expo-router';
import { useWalkedCases } from '../samples';
import { ProfileCase, type ProfileCaseNames } from '../showcases/ProfileCase';

const walked = [
  'gameNameCase=long',
  'player=guest',
  'gameNameCase=sheetLong',
  'sheet=language',
  'sheet=hour',
].map((name) => `/profile?${name}`);

export default function ProfileRoute() {
  useWalkedCases(walked);
  const names = useLocalSearchParams<ProfileCaseNames>();
  return <ProfileCase key={JSON.stringify(names)} {...names} />;
}

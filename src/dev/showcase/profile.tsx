import { useLocalSearchParams } from 'expo-router';
import { ProfileSheet } from '../profileSheet';
import { ProfileCase } from '../showcases/ProfileCase';

type Params = { gameNameCase?: string; firstFinderCase?: string };

export default function ProfileRoute() {
  const { gameNameCase, firstFinderCase } = useLocalSearchParams<Params>();
  const name = gameNameCase ?? firstFinderCase;
  return name ? (
    <ProfileCase key={name} {...{ gameNameCase, firstFinderCase }} />
  ) : (
    <ProfileSheet />
  );
}

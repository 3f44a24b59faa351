import { useLocalSearchParams } from 'expo-router';
import { SignedInCase } from '../../showcases/firstDaysCases';

export default function SignedInRoute() {
  const { dev = '' } = useLocalSearchParams<{ dev?: string }>();
  return <SignedInCase key={dev} name={dev} />;
}

import { useLocalSearchParams } from 'expo-router';
import { SignInOfferCase } from '../../showcases/firstDaysCases';

export default function SignInOfferRoute() {
  const { dev = '' } = useLocalSearchParams<{ dev?: string }>();
  return <SignInOfferCase key={dev} name={dev} />;
}

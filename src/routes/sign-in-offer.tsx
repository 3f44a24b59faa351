import { Stack } from 'expo-router';
import { LazyPart } from '@/shell/LazyPart';

export default function SignInOfferRoute() {
  return (
    <>
      <Stack.Screen options={{ gestureEnabled: false }} />
      <LazyPart keepPrevious part="signInOffer" />
    </>
  );
}

import { Stack } from 'expo-router';
import { Later } from '@/shell/Later';

export default function SignInOfferRoute() {
  return (
    <>
      <Stack.Screen options={{ gestureEnabled: false }} />
      <Later whole part="signInOffer" />
    </>
  );
}

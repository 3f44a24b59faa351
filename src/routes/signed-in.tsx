import { Stack, useLocalSearchParams } from 'expo-router';
import { Later } from '@/shell/Later';

export default function SignedInRoute() {
  const { from } = useLocalSearchParams();
  return (
    <>
      <Stack.Screen options={{ gestureEnabled: false }} />
      <Later whole part="signedIn" from={from === 'offer' ? 'offer' : 'elsewhere'} />
    </>
  );
}

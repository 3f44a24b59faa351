import { Stack, useLocalSearchParams } from 'expo-router';
import { LazyPart } from '@/shell/LazyPart';

export default function SignedInRoute() {
  const { from } = useLocalSearchParams();
  return (
    <>
      <Stack.Screen options={{ gestureEnabled: false }} />
      <LazyPart keepPrevious part="signedIn" from={from === 'offer' ? 'offer' : 'elsewhere'} />
    </>
  );
}

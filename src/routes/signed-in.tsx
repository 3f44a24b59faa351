import { Stack, useLocalSearchParams } from 'expo-router';
import { SignedInScreen } from '@/guidance/SignedInScreen';

export default function SignedInRoute() {
  const { from } = useLocalSearchParams();
  return (
    <>
      <Stack.Screen options={{ gestureEnabled: false }} />
      <SignedInScreen from={from === 'offer' ? 'offer' : 'elsewhere'} />
    </>
  );
}

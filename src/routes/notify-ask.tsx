import { Stack } from 'expo-router';
import { Later } from '@/shell/Later';

export default function NotifyAskRoute() {
  return (
    <>
      <Stack.Screen options={{ gestureEnabled: false, animation: 'fade' }} />
      <Later whole part="notifyAsk" />
    </>
  );
}

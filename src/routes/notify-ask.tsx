import { Stack } from 'expo-router';
import { LazyPart } from '@/shell/LazyPart';

export default function NotifyAskRoute() {
  return (
    <>
      <Stack.Screen options={{ gestureEnabled: false, animation: 'fade' }} />
      <LazyPart keepPrevious part="notifyAsk" />
    </>
  );
}

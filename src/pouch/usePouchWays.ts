import { useNavigation, useRouter } from 'expo-router';
import { useMemo } from 'react';
import { doneCoach } from '@/coach/coachStore';

export function usePouchWays() {
  const router = useRouter();
  const navigation = useNavigation();
  return useMemo(
    () => ({
      openStone: (id: string) => {
        doneCoach('stone');
        router.navigate({ pathname: '/stone/[id]', params: { id } });
      },
      openCard: (id: string) => router.navigate({ pathname: '/card/[id]', params: { id } }),
      study: (cardId: string) =>
        router.navigate({ pathname: '/study/[cardId]', params: { cardId } }),
      toMap: () => router.dismissTo('/'),
      toShelf: () => {
        const { routes = [], index = 0 } = navigation.getState() ?? {};
        if (routes[index - 1]?.name === 'stones') router.back();
        else router.navigate('/stones');
      },
    }),
    [router, navigation],
  );
}

import { onlineManager } from '@tanstack/react-query';
import { usePathname } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { queryClient } from '@/api/queryClient';
import { ErrorFallback } from '@/foundation/ui/ErrorFallback';
import { useWayBack } from '@/foundation/ui/Screen';
import { colors } from '@/tokens/palette';

type Props = {
  onRetry: () => void;
  /** Default: navigates back. Null if there is no other screen. */
  wayOut?: (() => void) | null;
};

/** Error screen for a screen that failed to render. */
export function ScreenErrorFallback({ onRetry, wayOut }: Props) {
  const back = useWayBack();
  const usual = usePathname() === '/' ? null : back;
  const retry = () => {
    askAnew();
    onRetry();
  };
  return (
    <View style={styles.ground}>
      <ErrorFallback
        onRetry={retry}
        onLeave={(wayOut === undefined ? usual : wayOut) ?? undefined}
      />
    </View>
  );
}

/**
 * Cached data may have caused the error, so drop it. Offline it cannot be fetched again, so keep
 * it.
 */
function askAnew(): void {
  if (onlineManager.isOnline()) queryClient.removeQueries({ type: 'inactive' });
  void queryClient.invalidateQueries();
}

const styles = StyleSheet.create({ ground: { flex: 1, backgroundColor: colors.bg } });

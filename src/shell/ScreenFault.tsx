import { onlineManager } from '@tanstack/react-query';
import { usePathname } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { queryClient } from '@/api/queryClient';
import { Fault } from '@/foundation/ui/Fault';
import { useWayBack } from '@/foundation/ui/Screen';
import { colors } from '@/tokens/palette';

type Props = {
  onRetry: () => void;
  /** By default the way back. Null where there is none. */
  wayOut?: (() => void) | null;
};

/** Stands where a whole screen could not be drawn. */
export function ScreenFault({ onRetry, wayOut }: Props) {
  const back = useWayBack();
  const usual = usePathname() === '/' ? null : back;
  const retry = () => {
    askAnew();
    onRetry();
  };
  return (
    <View style={styles.ground}>
      <Fault onRetry={retry} onLeave={(wayOut === undefined ? usual : wayOut) ?? undefined} />
    </View>
  );
}

/** The fault may lie in what the server has answered. Without a network that is all there is. */
function askAnew(): void {
  if (onlineManager.isOnline()) queryClient.removeQueries({ type: 'inactive' });
  void queryClient.invalidateQueries();
}

const styles = StyleSheet.create({ ground: { flex: 1, backgroundColor: colors.bg } });

import { StyleSheet, View } from 'react-native';
import { mapPlayer, radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

export const PLAYER_DOT_BOX = mapPlayer.halo;

/** The player's position, as on the map. */
export function PlayerDot() {
  return (
    <View style={styles.halo}>
      <View style={styles.core} />
    </View>
  );
}

const core = mapPlayer.core + 2 * mapPlayer.ring;

const styles = StyleSheet.create({
  halo: {
    width: PLAYER_DOT_BOX,
    height: PLAYER_DOT_BOX,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.mapPlayerHalo,
    pointerEvents: 'none',
  },
  core: {
    width: core,
    height: core,
    borderRadius: radius.pill,
    borderWidth: mapPlayer.ring,
    borderColor: colors.mapMarkerHalo,
    backgroundColor: colors.action,
  },
});

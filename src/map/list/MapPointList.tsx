import { useTranslation } from 'react-i18next';
import { ActivityIndicator, FlatList, StyleSheet, View } from 'react-native';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Text } from '@/foundation/ui/Text';
import { MAP_FAB_SIZE, mapScreenFabBottom } from '@/tokens/dock';
import { screenGutter, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import type { MapExplorationState } from '../explore/useMapExploration';
import { MapPointRow } from './MapPointRow';

/** The points around the player, once it is known where that is. */
export function MapPointList({ explore }: { explore: MapExplorationState }) {
  const { t } = useTranslation();
  const { coords, selectedId, activeRelaxedRangeM, setSelectedId } = explore;
  if (!coords) return <Locating explore={explore} />;
  const emptyKey = emptyTextKey(explore);
  return (
    <FlatList
      data={explore.mapPointsForMapMarkers}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <MapPointRow
          point={item}
          coords={coords}
          relaxedRangeM={activeRelaxedRangeM}
          selected={item.id === selectedId}
          onPress={setSelectedId}
        />
      )}
      refreshing={explore.terrainScan.isPending}
      onRefresh={explore.refreshMapItems}
      contentContainerStyle={styles.list}
      ListEmptyComponent={emptyKey ? <Text style={styles.message}>{t(emptyKey)}</Text> : undefined}
    />
  );
}

/** Without a connection the notice above the list speaks. */
function emptyTextKey({ terrainScan, mapLoaded, mapNetworkDown }: MapExplorationState) {
  if (terrainScan.isPending) return 'mapWeb.loadingPoints';
  if (mapLoaded) return 'mapWeb.noPoints';
  return mapNetworkDown ? null : 'mapWeb.loadingPoints';
}

function Locating({ explore }: { explore: MapExplorationState }) {
  const { t } = useTranslation();
  return (
    <View style={styles.middle}>
      {explore.geoUnresolved ? (
        <>
          <Text style={styles.message}>{t('geo.ipFailedBody')}</Text>
          <KeyButton
            variant="secondary"
            label={t('geo.retryIp')}
            onPress={explore.retryGeoIpApprox}
          />
        </>
      ) : (
        <>
          <ActivityIndicator color={colors.accent} />
          <Text style={styles.message}>{t('map.cta.locating.hint')}</Text>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  list: {
    gap: space.sm,
    paddingHorizontal: screenGutter,
    paddingTop: space.xs,
    // The last row can be scrolled clear of the round buttons.
    paddingBottom: mapScreenFabBottom(0) + MAP_FAB_SIZE + space.sm,
  },
  middle: { flex: 1, justifyContent: 'center', gap: space.lg, paddingHorizontal: space.xxl },
  message: { ...type.body, color: colors.textMuted, textAlign: 'center' },
});

import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  ActivityIndicator,
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  PanResponder,
  StyleSheet,
  View,
} from 'react-native';
import { Status } from '@/foundation/ui/Status';
import { Text } from '@/foundation/ui/Text';
import { MAP_FAB_SIZE, mapScreenFabBottom } from '@/tokens/dock';
import { screenGutter, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { useMapPoints } from '../explore/mapPointsStore';
import type { MapExplorationState } from '../explore/useMapExploration';
import { MapPointRow } from './MapPointRow';

export function MapPointList({ explore }: { explore: MapExplorationState }) {
  const { t } = useTranslation();
  const { coords, selectedId, activeRelaxedRangeM, setSelectedId, refreshMapItems } = explore;
  const loading = useMapPoints((held) => held.loading);
  const [pulled, setPulled] = useState(false);
  if (pulled && !loading) setPulled(false);
  const { panHandlers, onScroll } = usePullDown(() => {
    refreshMapItems();
    setPulled(true);
  });
  if (!coords) return <Locating explore={explore} />;
  const emptyKey = emptyTextKey(explore);
  const refreshing = explore.terrainScan.isPending || pulled;
  return (
    <View style={styles.all} {...panHandlers}>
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
        onScroll={onScroll}
        ListHeaderComponent={refreshing ? <ActivityIndicator color={colors.accent} /> : undefined}
        contentContainerStyle={styles.list}
        ListEmptyComponent={
          emptyKey ? <Text style={styles.message}>{t(emptyKey)}</Text> : undefined
        }
      />
    </View>
  );
}

/** Without a connection, the notice above the list explains it. */
function emptyTextKey({ terrainScan, mapLoaded, mapNetworkDown }: MapExplorationState) {
  if (terrainScan.isPending) return 'mapWeb.loadingPoints';
  if (mapLoaded) return 'mapWeb.noPoints';
  return mapNetworkDown ? null : 'mapWeb.loadingPoints';
}

function Locating({ explore }: { explore: MapExplorationState }) {
  const { t } = useTranslation();
  if (explore.geoUnresolved) {
    return (
      <Status
        kind="failed"
        text={t('geo.ipFailedBody')}
        retryLabel={t('geo.retryIp')}
        onRetry={explore.retryGeoIpApprox}
      />
    );
  }
  return (
    <View style={styles.middle}>
      <ActivityIndicator color={colors.accent} />
      <Text style={styles.message}>{t('map.cta.locating.hint')}</Text>
    </View>
  );
}

const leastPx = 64;

/** Tolerance for a finger that slips during a tap. */
const slackPx = 8;

/** Pull to refresh for browsers: detects a downward drag that begins at the top of the list. */
function usePullDown(onPull: () => void) {
  const top = useRef(true);
  const latest = useRef(onPull);
  latest.current = onPull;
  const [pan] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) =>
        top.current && dy > slackPx && dy > Math.abs(dx),
      onPanResponderRelease: (_, { dy }) => {
        if (dy >= leastPx) latest.current();
      },
    }),
  );
  return {
    panHandlers: pan.panHandlers,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      top.current = nativeEvent.contentOffset.y <= 0;
    },
  };
}

const styles = StyleSheet.create({
  all: { flex: 1 },
  list: {
    gap: space.sm,
    paddingHorizontal: screenGutter,
    paddingTop: space.xs,
    // Lets the last row scroll clear of the round buttons.
    paddingBottom: mapScreenFabBottom(0) + MAP_FAB_SIZE + space.sm,
  },
  middle: { flex: 1, justifyContent: 'center', gap: space.lg, paddingHorizontal: space.xxl },
  message: { ...type.body, color: colors.textMuted, textAlign: 'center' },
});

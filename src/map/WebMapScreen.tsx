import { useLocalSearchParams } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, FlatList, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScanResultModal } from '@/find/ScanResultModal';
import { mapDockLayout } from '@/foundation/tokens/dock';
import { radius, screenGutter, space, stroke } from '@/foundation/tokens/layout';
import { colors, type } from '@/foundation/tokens/palette';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { GlossaryHost } from '@/i18n/GlossaryHost';
import { ActivityLogPanel } from '@/walks/ActivityLogPanel';
import { toastActivity } from '@/walks/activityLog';
import type { MapCtaState } from './explore/mainButton';
import type { MarkerPoint } from './explore/reach';
import { type MapExplorationState, useMapExploration } from './explore/useMapExploration';
import { useWelcomeLine } from './explore/useMapFeedback';
import { MapPointRow } from './list/MapPointRow';
import { MapTerrainFab } from './list/MapTerrainFab';
import { MapPointActionSheet } from './sheet/MapPointActionSheet';

const blockedTexts = {
  'no-coords': { key: 'map.terrainScanBlockedNoCoords', tone: 'fault' },
  'fix-unknown': { key: 'map.terrainScanBlockedFixUnknown', tone: 'plain' },
  pending: { key: 'map.terrainScanBlockedPending', tone: 'plain' },
} as const;

/** The map tab of a plain web build: the points around the player as a list. */
export function WebMapScreen() {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const explore = useMapExploration();
  const { selected, terrainScan, terrainScanBlockedReason: blocked } = explore;
  useWelcomeLine(explore.coords !== null && explore.me !== undefined);
  useFocusParameter(explore);

  const next: MapCtaState =
    explore.canScan && selected
      ? { kind: 'unreadInRange', pointId: selected.id }
      : { kind: 'offline' };
  const dock = mapDockLayout(insets.bottom);

  return (
    <View style={[styles.screen, { paddingTop: insets.top + space.sm }]}>
      <View style={styles.banner}>
        <Text style={styles.bannerTitle}>{t('mapWeb.bannerTitle')}</Text>
        <Text style={styles.bannerBody}>{t('mapWeb.bannerBody')}</Text>
      </View>
      <Body explore={explore} bottom={dock.keyTop} />
      <MapTerrainFab
        disabled={!explore.canTerrainScan}
        pending={terrainScan.isPending}
        onPress={terrainScan.mutate}
        onDisabledPress={() => {
          if (!blocked) return;
          const { key, tone } = blockedTexts[blocked];
          toastActivity(key, undefined, tone);
        }}
      />
      <ActivityLogPanel fabStackIndex={0} />
      {selected && (
        <MapPointActionSheet
          selected={selected}
          reading={explore.selectedReading}
          canScan={explore.canScan}
          place={explore.selectedPlace}
          fixKnown={explore.fixTrusted}
          isScanPending={explore.scan.isPending}
          scanPhase="idle"
          sweepStartedAt={0}
          onScan={() => explore.runScan()}
          onClose={() => explore.setSelectedId(null)}
          bottomInset={dock.tabBarTop}
        />
      )}
      <ScanResultModal
        visible={explore.lastScanResult !== null}
        result={explore.lastScanResult}
        ctaState={next}
        onClose={explore.clearLastScanResult}
        onFollowCta={() => {
          explore.clearLastScanResult();
          explore.runScan();
        }}
      />
      <GlossaryHost bottomInset={dock.tabBarTop} />
    </View>
  );
}

function Body({ explore, bottom }: { explore: MapExplorationState; bottom: number }) {
  const { t } = useTranslation();
  const { coords, activeRelaxedRangeM, terrainScan } = explore;
  if (!coords && explore.geoUnresolved) {
    return (
      <View style={styles.middle}>
        <Text style={styles.message}>{t('geo.ipFailedBody')}</Text>
        <KeyButton
          variant="secondary"
          label={t('geo.retryIp')}
          onPress={() => void explore.retryGeoIpApprox()}
        />
      </View>
    );
  }
  if (!coords) {
    return (
      <View style={styles.middle}>
        <ActivityIndicator color={colors.accent} />
      </View>
    );
  }
  const row = ({ item }: { item: MarkerPoint }) => (
    <MapPointRow
      point={item}
      coords={coords}
      relaxedRangeM={activeRelaxedRangeM}
      selected={item.id === explore.selectedId}
      onPress={explore.setSelectedId}
    />
  );
  const loading = terrainScan.isPending || !explore.mapLoaded;
  return (
    <FlatList
      data={explore.mapPointsForMapMarkers}
      keyExtractor={({ id }) => id}
      renderItem={row}
      extraData={explore.selectedId}
      refreshing={terrainScan.isPending}
      onRefresh={explore.refreshMapItems}
      contentContainerStyle={[styles.list, { paddingBottom: bottom }]}
      ListEmptyComponent={
        <Text style={styles.message}>
          {t(loading ? 'mapWeb.loadingPoints' : 'mapWeb.noPoints')}
        </Text>
      }
    />
  );
}

/** A link may name a point; it is opened once, as soon as it is among the points. */
function useFocusParameter({ mapItems, setSelectedId }: MapExplorationState): void {
  const { focusPointId } = useLocalSearchParams<{ focusPointId?: string }>();
  const applied = useRef<string | null>(null);
  useEffect(() => {
    if (typeof focusPointId !== 'string' || focusPointId === applied.current) return;
    if (!mapItems.some(({ id }) => id === focusPointId)) return;
    applied.current = focusPointId;
    setSelectedId(focusPointId);
  }, [focusPointId, mapItems, setSelectedId]);
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.bg },
  banner: {
    marginHorizontal: screenGutter,
    padding: space.md,
    gap: space.xs,
    borderRadius: radius.md,
    borderWidth: stroke.hair,
    borderColor: colors.border,
    backgroundColor: colors.surface,
  },
  bannerTitle: { ...type.bodyStrong, color: colors.text },
  bannerBody: { ...type.caption, color: colors.textMuted },
  middle: {
    flex: 1,
    justifyContent: 'center',
    gap: space.lg,
    paddingHorizontal: space.xxl,
  },
  message: { ...type.body, color: colors.textMuted, textAlign: 'center' },
  list: { padding: screenGutter, gap: space.sm },
});

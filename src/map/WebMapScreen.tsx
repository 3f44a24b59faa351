import { useLocalSearchParams } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScanResultModal } from '@/find/ScanResultModal';
import { Screen } from '@/foundation/ui/Screen';
import { Text } from '@/foundation/ui/Text';
import { ActivityLogPanel } from '@/journal/ActivityLogPanel';
import { toastActivity } from '@/journal/activityLogActions';
import type { MapCtaState } from '@/points/mainButton';
import { pointNamed } from '@/points/pointNamed';
import { mapDockLayout } from '@/tokens/dock';
import { radius, screenGutter, space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { reportShown } from './explore/scanReportActions';
import { useScanRun } from './explore/scanRunStore';
import { useFirstMove } from './explore/useFirstMove';
import { type MapExplorationState, useMapExploration } from './explore/useMapExploration';
import { MapNotice } from './list/MapNotice';
import { MapPointList } from './list/MapPointList';
import { MapTerrainFab } from './list/MapTerrainFab';
import { MapEffects } from './MapEffects';
import { MapPointActionSheet } from './sheet/MapPointActionSheet';

const blockedTexts = {
  'no-coords': { key: 'map.terrainScanBlockedNoCoords', tone: 'fault' },
  'fix-unknown': { key: 'map.terrainScanBlockedFixUnknown', tone: 'plain' },
  pending: { key: 'map.terrainScanBlockedPending', tone: 'plain' },
} as const;

/** The map tab of a plain web build: a list of the points around the player. */
export function WebMapScreen() {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const explore = useMapExploration();
  const report = useScanRun((run) => run.report);
  const { selected, canScan, terrainScan, terrainScanBlockedReason: blocked } = explore;
  useFocusParameter(explore);
  useFirstMove();

  const next: MapCtaState =
    canScan && selected ? { kind: 'unreadInRange', pointId: selected.id } : { kind: 'offline' };
  const { tabBarTop } = mapDockLayout(insets.bottom);

  return (
    <Screen sheetInset={tabBarTop}>
      <MapEffects />
      <View style={[styles.points, { marginTop: insets.top + space.sm, marginBottom: tabBarTop }]}>
        <View style={styles.banner}>
          <Text style={styles.bannerTitle}>{t('mapWeb.bannerTitle')}</Text>
          <Text style={styles.bannerBody}>{t('mapWeb.bannerBody')}</Text>
        </View>
        <MapNotice explore={explore} />
        <MapPointList explore={explore} />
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
        <ActivityLogPanel />
      </View>
      {selected && (
        <MapPointActionSheet
          selected={selected}
          reading={explore.selectedReading}
          canScan={canScan}
          place={explore.selectedPlace}
          fixKnown={explore.fixTrusted}
          isScanPending={explore.scan.isPending}
          scanPhase="idle"
          sweepStartedAt={0}
          onScan={() => explore.runScan()}
          onClose={() => explore.setSelectedId(null)}
          bottomInset={tabBarTop}
        />
      )}
      <ScanResultModal
        visible={report !== null}
        result={report?.result ?? null}
        ctaState={next}
        onShown={reportShown}
        onClose={explore.clearLastScanResult}
        onFollowCta={() => {
          explore.clearLastScanResult();
          explore.runScan();
        }}
      />
    </Screen>
  );
}

/** Opens the point named in a link, once, as soon as it is among the loaded points. */
function useFocusParameter({ mapItems, setSelectedId }: MapExplorationState): void {
  const { focusPointId } = useLocalSearchParams<{ focusPointId?: string }>();
  const applied = useRef<string | null>(null);
  useEffect(() => {
    if (typeof focusPointId !== 'string' || focusPointId === applied.current) return;
    const point = pointNamed(mapItems, focusPointId);
    if (!point) return;
    applied.current = focusPointId;
    setSelectedId(point.id);
  }, [focusPointId, mapItems, setSelectedId]);
}

const styles = StyleSheet.create({
  points: { flex: 1, gap: space.sm },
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
});

import { memo, useCallback, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { showOnMap } from '@/cardScreen/showOnMapActions';
import type { LatLng } from '@/contract/calls';
import type { AssembliesAnswer, Assembly } from '@/contract/card';
import { compassShortI18nKey } from '@/foundation/compassPoint';
import { stackedRows } from '@/foundation/rowWindow';
import { soundUiTick } from '@/foundation/sounds';
import { useDeadDragDiag } from '@/foundation/touchDiag';
import { BranchCover } from '@/foundation/ui/BranchCover';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Icon } from '@/foundation/ui/Icon';
import { LongList } from '@/foundation/ui/LongList';
import { coverPlate } from '@/foundation/ui/plates';
import { Screen } from '@/foundation/ui/Screen';
import { Status } from '@/foundation/ui/Status';
import { Text } from '@/foundation/ui/Text';
import { useFadingContent } from '@/foundation/ui/useFadingContent';
import { distanceText } from '@/points/distanceReadout';
import { liveDistanceM } from '@/points/reach';
import { useGeolocation } from '@/position/useGeolocation';
import { emptyStateIconSize, radius, screenGutter, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { assembliesScreen } from '@/tokens/screens';
import { BranchRetry } from '../branch/BranchStatus';
import { AssemblyBlock } from './AssemblyBlock';
import { useAssemblies } from './assembliesQuery';
import {
  assembliesCount,
  assemblyBlockHeight,
  assemblyStart,
  initialBearingDeg,
  sortAssemblies,
} from './assemblyRules';

/** The rare creatures that the player has started, and where to find their missing parts. */
export function AssembliesScreen() {
  const { t } = useTranslation();
  const { data, isError, refetch } = useAssemblies();
  const failed = !data && isError;
  const waiting = useFadingContent(data || failed ? null : 'waiting');
  return (
    <Screen title={t('assemblies.title')}>
      <View style={styles.body}>
        {data && <AssemblyList answer={data} />}
        {failed && (
          <View style={styles.state}>
            <BranchCover state={{ kind: 'error', message: t('assemblies.loadError') }} />
            <BranchRetry
              label={t('collection.retry')}
              said={t('assemblies.loadError')}
              onRetry={() => void refetch()}
            />
          </View>
        )}
        {waiting.shown && !failed && (
          <Animated.View style={[styles.waiting, { opacity: waiting.opacity }]}>
            <AssembliesSkeleton />
          </Animated.View>
        )}
      </View>
    </Screen>
  );
}

const skeletonParts = 8;

function AssembliesSkeleton() {
  const { t } = useTranslation();
  const block = [styles.skeleton, { height: assemblyBlockHeight(skeletonParts) }];
  return (
    <Status kind="loading" text={t('common.loading')} style={styles.state}>
      <BranchCover state={{ kind: 'loading' }} />
      <View style={block} />
      <View style={block} />
    </Status>
  );
}

function AssemblyList({ answer }: { answer: AssembliesAnswer }) {
  const { coords } = useGeolocation();
  const { bottom } = useSafeAreaInsets();
  const diag = useDeadDragDiag('assemblies');
  const items = useMemo(() => sortAssemblies(answer.items, coords), [answer, coords]);
  // Heights are calculated, so that the list does not have to measure its rows.
  const places = useMemo(
    () =>
      stackedRows(
        items.map(({ partsRequired }) => assemblyBlockHeight(partsRequired)),
        listGap,
      ),
    [items],
  );
  const drawRow = useCallback(
    (assembly: Assembly) => (
      <PlacedBlock assembly={assembly} from={coords} onShowOnMap={showStart} />
    ),
    [coords],
  );
  return (
    <LongList
      {...diag}
      items={items}
      keyOf={keyOf}
      places={places}
      drawRow={drawRow}
      first={6}
      head={
        <View style={styles.header}>
          <AssembliesCover total={assembliesCount(answer) ?? 0} />
        </View>
      }
      empty={<AssembliesEmptyPlate />}
      contentContainerStyle={[styles.list, { paddingBottom: bottom + bottomGap }]}
    />
  );
}

const keyOf = ({ cardKey }: Assembly) => cardKey;

function showStart(assembly: Assembly): void {
  soundUiTick();
  showOnMap(assemblyStart(assembly));
}

type PlacedProps = {
  assembly: Assembly;
  from: LatLng | null;
  onShowOnMap: (assembly: Assembly) => void;
};

function PlacedBlock({ assembly, from, onShowOnMap }: PlacedProps) {
  const { t, i18n } = useTranslation();
  const start = assemblyStart(assembly);
  const distance = from && distanceText(t, liveDistanceM(from, start), i18n.language);
  const direction = from && t(compassShortI18nKey(initialBearingDeg(from, start)));
  return <AssemblyBlock {...{ assembly, distance, direction, onShowOnMap }} />;
}

const { listTop, listGap, bottomGap } = assembliesScreen;

/** The number of unfinished creatures, and how to complete them. */
const AssembliesCover = memo(function AssembliesCover({ total }: { total: number }) {
  const { t } = useTranslation();
  const about = t(total > 0 ? 'assemblies.about' : 'assemblies.partsLabel');
  const said = `${t('assemblies.title')}: ${total}`;
  return (
    <View accessible aria-label={total > 0 ? `${said}. ${about}` : said} style={styles.cover}>
      <Text style={styles.total}>{total}</Text>
      <FitWrapText style={styles.about} lines={aboutLines} slotStyle={styles.aboutSlot}>
        {about}
      </FitWrapText>
    </View>
  );
});

/** Explains assemblies to players who have not started one. */
const AssembliesEmptyPlate = memo(function AssembliesEmptyPlate() {
  const { t } = useTranslation();
  return (
    <View style={styles.empty}>
      <Icon name="extension-puzzle-outline" size={emptyStateIconSize} color={colors.textMuted} />
      <Text style={styles.emptyText}>{t('assemblies.empty')}</Text>
    </View>
  );
});

const aboutLines = 2;

const styles = StyleSheet.create({
  body: { flex: 1 },
  list: { paddingHorizontal: screenGutter },
  header: { paddingTop: listTop, paddingBottom: listGap },
  state: { gap: listGap, paddingTop: listTop, paddingHorizontal: screenGutter },
  waiting: { ...StyleSheet.absoluteFill, backgroundColor: colors.bg, pointerEvents: 'none' },
  skeleton: { borderRadius: radius.lg, backgroundColor: colors.surface },
  cover: {
    ...coverPlate,
    backgroundColor: colors.surface,
  },
  total: { ...type.counterLg, color: colors.text },
  about: { ...type.caption, color: colors.textMuted },
  aboutSlot: { flex: 1 },
  empty: {
    alignItems: 'center',
    gap: space.md,
    padding: space.xl,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
  },
  emptyText: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
});

import { type ComponentRef, useCallback, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type LayoutChangeEvent, type ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaFrame, useSafeAreaInsets } from 'react-native-safe-area-context';
import { formatMa } from '@/cards/numberTexts';
import type { MapPoint, SiteReading } from '@/contract/mapPoints';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { afterMount } from '@/foundation/ui/afterMount';
import { BottomSheetShell } from '@/foundation/ui/BottomSheetShell';
import { ExpandableText } from '@/foundation/ui/ExpandableText';
import { FadingScroll } from '@/foundation/ui/FadingScroll';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { useSheetScrollGuard } from '@/foundation/ui/sheetScrollGuard';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useTimeout } from '@/foundation/useTimeout';
import { useLang } from '@/i18n/localeStore';
import { distanceText } from '@/points/distanceReadout';
import type { LivePlace } from '@/points/reach';
import { duration, mapHud, radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';
import { LowTideBlock } from './LowTideBlock';
import { PointActionSlot } from './PointActionSlot';
import { PointCoverageLine } from './PointCoverageLine';
import { PointHeader } from './PointHeader';
import { PointMoreBlock } from './PointMoreBlock';
import { PointPoolBlock } from './PointPoolBlock';
import { PointReadouts } from './PointReadouts';
import { PointRevivalRow } from './PointRevivalRow';
import { PointStartedRareRow } from './PointStartedRareRow';
import { PointTracesRow } from './PointTracesRow';
import { epochText, pointNames, rockText, settingText } from './pointNames';
import { startedRareOf } from './poolLayout';
import { StrongSignalTab } from './StrongSignalTab';
import { signalSheetFrameStyle, signalTabFace } from './signalTabFace';

export type MapPointActionSheetProps = {
  selected: MapPoint;
  /** The latest reading of the point. The one in `selected` may be older. */
  reading: SiteReading | null;
  canScan: boolean;
  /** Null while the player's position is unknown. */
  place: LivePlace | null;
  fixKnown: boolean;
  isScanPending: boolean;
  scanPhase: 'idle' | 'sweep' | 'latch';
  /** Monotonic time in milliseconds; 0 while no sweep runs. */
  sweepStartedAt: number;
  onScan: () => void;
  /** The player is a guest whose trial is over, so a scan opens the login wall. */
  scanLocked?: boolean;
  /** Selects the nearest unread point. */
  onNext?: () => void;
  onClose: () => void;
  bottomInset: number;
  onHeight?: (height: number) => void;
  routeLineVisible?: boolean;
  onToggleRouteLine?: () => void;
};

/**
 * Shows the geology of the selected point, its possible finds, and the button that scans it. Rows
 * keep their heights while their content changes, so that the button does not move.
 */
export function MapPointActionSheet(props: MapPointActionSheetProps) {
  const { selected, reading, bottomInset, onClose, routeLineVisible, onToggleRouteLine } = props;
  const { paleo, preview, refresh = null, location, traces, firstFinder } = selected;
  const { t } = useTranslation();
  const fontScale = useFontScale();
  const frame = useSafeAreaFrame();
  const insets = useSafeAreaInsets();
  const reduceMotion = useReduceMotion();
  const guard = useSheetScrollGuard();
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const showEnd = useCallback(
    () => afterMount(() => scroll.current?.scrollToEnd({ animated: !reduceMotion })),
    [reduceMotion],
  );
  const hold = useHeldHeight(`${selected.id} ${frame.height} ${fontScale}`);
  const startedRare = startedRareOf(preview?.next);
  const signal = useMemo(() => signalTabFace(t, selected), [t, selected]);

  return (
    <BottomSheetShell
      title={pointNames(t, selected).title}
      ownTitle
      onClose={onClose}
      bottomInset={bottomInset}
      onHeight={props.onHeight}
      dismissOnTapOutside={false}
      logName="point-sheet"
      scrollGuard={guard}
      containerStyle={signalSheetFrameStyle(frame.height, fontScale, insets.top, signal !== null)}
      tab={<StrongSignalTab face={signal} fontScale={fontScale} />}
    >
      <FadingScroll
        key={hold.key}
        ref={scroll}
        ground={colors.surface}
        frameStyle={[styles.scroll, hold.style]}
        onLayout={hold.onLayout}
        {...guard.scrollProps}
        contentContainerStyle={styles.content}
      >
        <PointHeader point={selected} fontScale={fontScale} />
        <DistanceRow {...props} />
        <PointActionSlot {...props} />
        <PointRevivalRow refresh={refresh} stillReadable={reading?.state !== 'COMPLETED'} />
        <PointPoolBlock preview={preview} fontScale={fontScale} />
        <LowTideBlock
          lowTide={preview?.lowTide ?? null}
          depleted={refresh?.depleted ?? false}
          fontScale={fontScale}
        />
        {paleo?.hasConfirmedNearby && (
          <Text style={styles.confirmed}>{t('map.paleoConfirmedNearby')}</Text>
        )}
        {startedRare && <PointStartedRareRow next={startedRare} />}
        <GroundTable point={selected} />
        {location?.description ? (
          <ExpandableText
            text={location.description}
            textStyle={styles.description}
            containerStyle={styles.descriptionBox}
          />
        ) : null}
        <PointTracesRow traces={traces} firstFinder={firstFinder} fontScale={fontScale} />
        {onToggleRouteLine && (
          <KeyButton
            variant="secondary"
            label={t(routeLineVisible ? 'map.routeHide' : 'map.route')}
            accessibilityLabel={t(routeLineVisible ? 'map.routeHideA11y' : 'map.routeA11y')}
            onPress={onToggleRouteLine}
            style={styles.route}
          />
        )}
        <PointCoverageLine point={selected} />
        <PointMoreBlock point={selected} onGrow={showEnd} />
      </FadingScroll>
    </BottomSheetShell>
  );
}

/**
 * Fixes the sheet's height after it has opened, and lets later rows scroll. The sheet is aligned to
 * the bottom, so growing would move the button away from under the finger.
 */
function useHeldHeight(key: string) {
  const natural = useRef(0);
  /** The key of the last finished layout, which takes some time on a slow phone. */
  const [laidOut, setLaidOut] = useState('');
  const [held, setHeld] = useState({ key: '', height: 0 });

  // Fitted texts have their final size after this time.
  const settleMs = laidOut === key ? duration.fast : null;
  useTimeout(() => setHeld({ key, height: natural.current }), settleMs, key);

  return {
    key,
    style: held.key === key && { height: held.height },
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      natural.current = nativeEvent.layout.height;
      if (natural.current > 0) setLaidOut(key);
    },
  };
}

/** Shows the distance only to points that can still be read. */
function DistanceRow({ selected, reading, fixKnown, place }: MapPointActionSheetProps) {
  const { t } = useTranslation();
  const lang = useLang();
  const worthIt = reading && (reading.state !== 'COMPLETED' || selected.refresh?.available);
  return (
    <View style={styles.distance}>
      {worthIt && fixKnown && place && (
        <View style={styles.chip}>
          <Text numberOfLines={1} style={styles.chipText}>
            {place.inRange ? t('map.sheet.here') : distanceText(t, place.distanceM, lang)}
          </Text>
        </View>
      )}
    </View>
  );
}

function GroundTable({ point }: { point: MapPoint }) {
  const { t } = useTranslation();
  const lang = useLang();
  if (!point.paleo) return null;
  const { epochTopMa: top, epochBottomMa: bottom } = point.paleo;
  const age =
    top != null && bottom != null
      ? t('map.paleoAgeRange', { top: formatMa(top, lang), bottom: formatMa(bottom, lang) })
      : null;
  return (
    <View style={styles.ground}>
      <PointReadouts
        rows={[
          {
            label: t('card.field.age'),
            value: epochText(t, point) ?? t('map.paleoNoEpoch'),
            hint: age,
            glossaryKey: 'epoch',
          },
          { label: t('card.field.lithology'), value: rockText(t, point) },
          {
            label: t('card.field.environment'),
            value: settingText(t, point),
            glossaryKey: 'environment',
          },
        ]}
      />
    </View>
  );
}

const { rowGap } = sheets.point;

const styles = StyleSheet.create({
  scroll: { flexShrink: 1 },
  content: { paddingBottom: space.xs },
  distance: { height: mapHud.chipHeight, marginVertical: rowGap },
  chip: {
    height: mapHud.chipHeight,
    alignSelf: 'flex-start',
    justifyContent: 'center',
    paddingHorizontal: space.md,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceMuted,
  },
  chipText: { ...type.tag, color: colors.text },
  confirmed: { ...type.caption, color: colors.accent, marginTop: space.lg },
  ground: { marginTop: space.lg },
  description: { ...type.caption, color: colors.textMuted },
  descriptionBox: { marginTop: space.md },
  route: { marginTop: space.sm },
});

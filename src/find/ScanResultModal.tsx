import { type ReactNode, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet } from 'react-native';
import { useSafeAreaFrame } from 'react-native-safe-area-context';
import { BadgeUpHost } from '@/badges/BadgeUpHost';
import type { ScanAnswer } from '@/contract/scan';
import { closingTermFirst } from '@/foundation/glossaryStore';
import { ErrorBoundary } from '@/foundation/ui/ErrorBoundary';
import { GlossaryHost } from '@/foundation/ui/GlossaryHost';
import { fadeTo, play } from '@/foundation/ui/motion';
import { ScreenModal } from '@/foundation/ui/ScreenModal';
import { useLang } from '@/i18n/localeStore';
import { monotonicNow } from '@/platform/clock/clock';
import type { MapCtaState } from '@/points/mainButton';
import { isFirstFind } from '@/reveal/celebration';
import { useSharePoster } from '@/share/useSharePoster';
import { duration } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { plainHeadlineOf } from './findHeadline';
import { findToShare } from './findSlot';
import { celebrateNextOf, nextStepLabel } from './nextStep';
import { PlainReportBody, ReportBody } from './ReportBody';
import { FindFooter, type FindFooterProps } from './reveal/FindFooter';
import { useReportExits } from './useReportExits';

type ReportProps = {
  /** State of the map's main button after the scan. The report's main button does the same. */
  ctaState: MapCtaState;
  onFollowCta: () => void;
  /** Called when the player leaves the report in any other way. */
  onClose: () => void;
  /** Called once per response, when the report covers the screen. */
  onShown?: () => void;
  /** Parts of this response that the scan's animation has already shown. */
  findShownInScene?: boolean;
  chargeShownInScene?: boolean;
};

type Props = ReportProps & { visible: boolean; result: ScanAnswer | null };

export function ScanResultModal({ visible, result, ...report }: Props) {
  const [latest, setLatest] = useState({ result, count: 0 });
  if (latest.result !== result) setLatest({ result, count: latest.count + 1 });
  if (!visible || !result) return null;
  return <Report key={latest.count} answer={result} {...report} />;
}

/** Distinguishes several scans of the same point. */
const reportId = ({ site, reading }: ScanAnswer) =>
  `report ${site?.siteKey} ${reading?.scanCount ?? 0}`;

function Report({ answer, ctaState, ...props }: ReportProps & { answer: ScanAnswer }) {
  const { t } = useTranslation();
  const lang = useLang();
  const exits = useReportExits(answer, props);
  const shownAt = useRef(Number.POSITIVE_INFINITY);
  const markShown = useShownMarks(() => {
    shownAt.current = monotonicNow();
    props.onShown?.();
  });
  const whenKeysOpen = useKeysGate(answer);

  const next = celebrateNextOf(ctaState, answer);
  const onPrimary = !exits.albumClosed && next.followsCta ? exits.follow : exits.toMap;

  const keys = {
    primaryLabel: exits.albumClosed
      ? t('celebrate.next.albumClosed')
      : nextStepLabel(t, next, lang),
    primaryIcon: exits.albumClosed ? ('trophy' as const) : undefined,
    onPrimary: whenKeysOpen(onPrimary),
    toMapLabel: t('celebrate.toMap'),
    onClose: whenKeysOpen(exits.toMap),
  };

  /** A notification or link closes the report only if the player has seen it. */
  const makeWay = () => {
    if (monotonicNow() - shownAt.current >= reveal.findKeysFromMs.first) exits.close();
  };

  return (
    <ScreenModal
      visible
      title={plainHeadlineOf(t, answer)}
      onBack={closingTermFirst(whenKeysOpen(exits.back))}
      onMakeWay={makeWay}
      onShow={() => markShown('window')}
    >
      <ReportShell
        testID={reportId(answer)}
        still={answer.replayed}
        onShown={() => markShown('shell')}
      >
        <ErrorBoundary fallback={() => <PlainReportBody answer={answer} />}>
          <ReportBody
            answer={answer}
            findShown={props.findShownInScene ?? false}
            chargeShown={props.chargeShownInScene ?? false}
            exits={exits}
          />
        </ErrorBoundary>
        <ErrorBoundary fallback={() => <FindFooter {...keys} />}>
          <SharingFooter answer={answer} whenKeysOpen={whenKeysOpen} {...keys} />
        </ErrorBoundary>
      </ReportShell>
      <GlossaryHost />
      <BadgeUpHost onBeforeOpen={exits.close} />
    </ScreenModal>
  );
}

/**
 * Blocks the buttons for a short time, and longer for a first find, so that a hasty tap does not
 * close it unseen.
 */
function useKeysGate(answer: ScanAnswer) {
  const [shownAt] = useState(monotonicNow);
  const { first, default: usual } = reveal.findKeysFromMs;
  const openFromMs = isFirstFind(answer) ? first : usual;
  return (action: () => void) => () => {
    if (monotonicNow() - shownAt >= openFromMs) action();
  };
}

/** Calls `onShown` once the modal is visible and its background has faded in. */
function useShownMarks(onShown: () => void) {
  const missing = useRef(new Set(['window', 'shell'])).current;
  return (mark: 'window' | 'shell') => {
    if (missing.delete(mark) && missing.size === 0) onShown();
  };
}

type ReportShellProps = {
  testID: string;
  /** Skips the fade-in. */
  still: boolean;
  /** Called when the background is opaque. */
  onShown: () => void;
  children: ReactNode;
};

/** The report's background, which fades in over the scan. */
function ReportShell({ testID, still, onShown, children }: ReportShellProps) {
  const { height } = useSafeAreaFrame();
  const [opacity] = useState(() => new Animated.Value(still ? 1 : 0));
  const shown = useEffectEvent(onShown);

  useEffect(() => {
    if (still) return shown();
    return play(fadeTo(opacity, 1, duration.fast), () => shown());
  }, [still, opacity]);

  return (
    <Animated.View testID={testID} style={[styles.shell, { height, opacity }]}>
      {children}
    </Animated.View>
  );
}

type SharingFooterProps = FindFooterProps & {
  answer: ScanAnswer;
  whenKeysOpen: (action: () => void) => () => void;
};

/** The report's buttons, with a share button if the find can be shared. */
function SharingFooter({ answer, whenKeysOpen, ...keys }: SharingFooterProps) {
  const { t } = useTranslation();
  const lang = useLang();
  const { busy, share } = useSharePoster();
  const find = useMemo(() => findToShare(t, answer, lang), [t, answer, lang]);
  const onShare =
    find && whenKeysOpen(() => share({ source: 'scan', cardId: find.cardId }, () => find.text));
  return (
    <FindFooter
      {...keys}
      shareLabel={t('celebrate.find.share')}
      onShare={onShare ?? undefined}
      shareBusy={busy}
    />
  );
}

const styles = StyleSheet.create({ shell: { backgroundColor: colors.bg } });

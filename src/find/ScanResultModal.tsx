import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { BadgeUpHost } from '@/badges/BadgeUpHost';
import type { ScanAnswer } from '@/contract/scan';
import { useGlossary } from '@/foundation/glossaryStore';
import { Boundary } from '@/foundation/ui/Boundary';
import { GlossaryHost } from '@/foundation/ui/GlossaryHost';
import { ScreenModal } from '@/foundation/ui/ScreenModal';
import { useLocaleStore } from '@/i18n/localeStore';
import { steadyNow } from '@/platform/clock/clock';
import type { MapCtaState } from '@/points/mainButton';
import { isFirstFind } from '@/reveal/celebration';
import { fit } from '@/tokens/layout';
import { reveal } from '@/tokens/reveal';
import { plainHeadlineOf } from './findHeadline';
import { celebrateNextOf, nextStepLabel } from './nextStep';
import { PlainReportBody, ReportBody } from './ReportBody';
import { ReportShell } from './ReportShell';
import { FindFooter } from './reveal/FindFooter';
import { SharingFooter } from './SharingFooter';
import { useReportExits } from './useReportExits';

type ReportProps = {
  /** The map's main button after the scan: the report's large key leads on with it. */
  ctaState: MapCtaState;
  onFollowCta: () => void;
  /** The player has left, by any other way. */
  onClose: () => void;
  /** The report covers the screen. Called once for each answer. */
  onShown?: () => void;
  /** What the scene has shown of this very answer. */
  findShownInScene?: boolean;
  chargeShownInScene?: boolean;
};

type Props = ReportProps & { visible: boolean; result: ScanAnswer | null };

/** The full-screen report that follows every scan. */
export function ScanResultModal({ visible, result, ...report }: Props) {
  const [latest, setLatest] = useState({ result, count: 0 });
  if (latest.result !== result) setLatest({ result, count: latest.count + 1 });
  if (!visible || !result) return null;
  return <Report key={latest.count} answer={result} {...report} />;
}

/** Tells one scan of a place from the next. */
const reportId = ({ site, reading }: ScanAnswer) =>
  `report ${site?.siteKey} ${reading?.scanCount ?? 0}`;

function Report({ answer, ctaState, ...props }: ReportProps & { answer: ScanAnswer }) {
  const { t } = useTranslation();
  const lang = useLocaleStore((state) => state.lang);
  const exits = useReportExits(answer, props);
  const markShown = useShownMarks(props.onShown);
  const whenKeysOpen = useKeysGate(answer);

  const next = celebrateNextOf(ctaState, answer);
  const onPrimary = !exits.albumClosed && next.followsCta ? exits.follow : exits.toMap;
  const toMap = whenKeysOpen(exits.toMap);
  const onBack = () => {
    const glossary = useGlossary.getState();
    if (glossary.termKey === null) toMap();
    else glossary.close();
  };

  const keys = {
    primaryLabel: exits.albumClosed
      ? t('celebrate.next.albumClosed')
      : nextStepLabel(t, next, lang),
    primaryIcon: exits.albumClosed ? ('trophy' as const) : undefined,
    primaryFitMinScale: fit.minScale.key,
    onPrimary: whenKeysOpen(onPrimary),
    toMapLabel: t('celebrate.toMap'),
    onClose: toMap,
  };

  return (
    <ScreenModal
      visible
      title={plainHeadlineOf(t, answer)}
      onBack={onBack}
      onMakeWay={exits.close}
      onShow={() => markShown('window')}
    >
      <ReportShell
        testID={reportId(answer)}
        still={answer.replayed}
        onShown={() => markShown('shell')}
      >
        <Boundary fallback={() => <PlainReportBody answer={answer} />}>
          <ReportBody
            answer={answer}
            findShown={props.findShownInScene ?? false}
            chargeShown={props.chargeShownInScene ?? false}
            exits={exits}
          />
        </Boundary>
        <Boundary fallback={() => <FindFooter {...keys} />}>
          <SharingFooter answer={answer} whenKeysOpen={whenKeysOpen} {...keys} />
        </Boundary>
      </ReportShell>
      <GlossaryHost />
      <BadgeUpHost onBeforeOpen={exits.close} />
    </ScreenModal>
  );
}

/** A first find is to be seen before a hasty tap can leave it. */
function useKeysGate(answer: ScanAnswer) {
  const [shownAt] = useState(steadyNow);
  const { first, default: usual } = reveal.findKeysFromMs;
  const openFromMs = isFirstFind(answer) ? first : usual;
  return (action: () => void) => () => {
    if (steadyNow() - shownAt >= openFromMs) action();
  };
}

/** The report is shown once its window is on the screen and its ground has faded in. */
function useShownMarks(onShown: (() => void) | undefined) {
  const missing = useRef(new Set(['window', 'shell'])).current;
  return (mark: 'window' | 'shell') => {
    if (missing.delete(mark) && missing.size === 0) onShown?.();
  };
}

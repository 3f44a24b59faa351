import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { closingTermFirst } from '@/foundation/glossaryStore';
import { ConfirmDialog } from '@/foundation/ui/ConfirmDialog';
import { GlossaryHost } from '@/foundation/ui/GlossaryHost';
import { ScreenModal } from '@/foundation/ui/ScreenModal';
import { Status } from '@/foundation/ui/Status';
import { colors } from '@/tokens/palette';
import { SweepStage, type SweepStageProps } from './SweepStage';
import type { SweepScene } from './useScanSweep';

type PlayedProps = Omit<SweepStageProps, 'resolved' | 'onExit'>;
type Props = Partial<Omit<PlayedProps, 'scene'>> & {
  scene: SweepScene | null;
  status: 'loading' | 'ready' | 'error';
  title: string;
  /** Retries, or closes a scene that could not be loaded. */
  onRetry: () => void;
};

const unplayed = {
  find: null,
  taxonName: null,
  outcome: null,
  barren: true,
  celebration: null,
  bright: false,
  chargeGauge: null,
  fixHaptic: true,
  unrecorded: false,
  canAlwaysFinish: false,
};

/**
 * The scene of a scan: the player sweeps the pad with a finger, and the picture of the ground
 * builds up.
 */
export function ScanSweepScreen({ scene, status, onRetry, ...played }: Props) {
  const { t } = useTranslation();
  if (scene && status === 'ready') return <PlayedSweep {...unplayed} {...played} scene={scene} />;
  return (
    <SweepShell title={played.title} onBack={scene?.leave ?? onRetry}>
      {status === 'error' ? (
        <Status
          kind="failed"
          text={t('scan.sweep.error')}
          retryLabel={t('scan.sweep.retry')}
          onRetry={onRetry}
        />
      ) : (
        <Status kind="loading" text={t('scan.sweep.loading')} />
      )}
    </SweepShell>
  );
}

function PlayedSweep(props: PlayedProps) {
  const { scene, outcome } = props;
  const [asked, setAsks] = useState(false);
  // The question closes when the result is known.
  const asks = asked && outcome === null;
  const { t } = useTranslation();
  const resolved = outcome?.kind === 'find' || outcome?.kind === 'noTaxon';

  /** Ask for confirmation after the first pass: the scan continues without the scene. */
  const leave = () => {
    const { act, sweep } = scene.sweep.getState();
    if (act === 'done' || sweep.passesMade < 1) scene.leave();
    else setAsks(true);
  };
  const back = () => {
    if (asks) setAsks(false);
    else if (resolved || outcome?.kind === 'queued') scene.leave();
    else leave();
  };
  const close = () => {
    setAsks(false);
    scene.leave();
  };

  return (
    <SweepShell title={props.title} onBack={closingTermFirst(back)}>
      <SweepStage {...props} resolved={resolved} onExit={back} />
      <ConfirmDialog
        inline
        visible={asks}
        title={t('scan.sweep.leave.title')}
        message={t('scan.sweep.leave.body')}
        confirmLabel={t('scan.sweep.leave.confirm')}
        cancelLabel={t('scan.sweep.leave.cancel')}
        onConfirm={close}
        onCancel={() => setAsks(false)}
      />
      <GlossaryHost />
    </SweepShell>
  );
}

type ShellProps = { title: string; onBack: () => void; children: ReactNode };

/** Appears without an animation, above everything else. */
const SweepShell = ({ title, onBack, children }: ShellProps) => (
  <ScreenModal visible onBack={onBack} onMakeWay={null} title={title}>
    <View style={styles.ground}>{children}</View>
  </ScreenModal>
);

const styles = StyleSheet.create({ ground: { flex: 1, backgroundColor: colors.bg } });

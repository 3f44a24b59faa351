import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ConfirmDialog } from '@/foundation/ui/ConfirmDialog';
import { GlossaryHost } from '@/foundation/ui/GlossaryHost';
import { ScreenModal } from '@/foundation/ui/ScreenModal';
import { SweepStage, type SweepStageProps } from './SweepStage';

type Props = Omit<SweepStageProps, 'resolved' | 'onExit'>;

/** The scan as it is played: a finger strokes the pad, and the picture of the ground builds up. */
export function ScanSweepScreen(props: Props) {
  const { scene, outcome } = props;
  const [asked, setAsks] = useState(false);
  // The outcome takes the question away.
  const asks = asked && outcome === null;
  const { t } = useTranslation();
  const resolved = outcome?.kind === 'find' || outcome?.kind === 'noTaxon';

  /** Whoever has begun is asked: the result will be there without the show. */
  const leave = useCallback(() => {
    const { act, sweep } = scene.run.now();
    if (act === 'done' || sweep.passesMade < 1) scene.leave();
    else setAsks(true);
  }, [scene.run, scene.leave]);
  const back = () => {
    if (asks) return;
    if (resolved || outcome?.kind === 'queued') scene.leave();
    else leave();
  };
  const close = () => {
    setAsks(false);
    scene.leave();
  };

  return (
    <ScreenModal visible onBack={back} title={props.title}>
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
    </ScreenModal>
  );
}

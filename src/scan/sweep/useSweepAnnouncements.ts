import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { announce, useAnnouncement } from '@/foundation/announce';
import type { SweepView } from './sweepState';
import { type GroundDescription, stageAnnouncement } from './sweepTexts';

type Props = {
  told: GroundDescription;
  view: SweepView;
  done: boolean;
  waiting: boolean;
  /** Null until the result is final. */
  outcome: string | null;
};

/** Announces the picture stage by stage for screen readers. */
export function useSweepAnnouncements({ told, view, done, waiting, outcome }: Props): void {
  const { t } = useTranslation();
  const { stage } = view;
  const describe = useEffectEvent(() => announce(stageAnnouncement(t, told, view)));
  // biome-ignore lint/correctness/useExhaustiveDependencies: announces each stage once
  useEffect(() => {
    if (!done) describe();
  }, [stage, done]);

  useAnnouncement(waiting ? t('scan.sweep.a11y.waiting') : null);
  useAnnouncement(outcome);
}

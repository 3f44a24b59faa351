import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { announce } from '@/foundation/announce';
import type { SweepView } from './sweepState';
import { type GroundDescription, stageAnnouncement } from './sweepTexts';

type Props = {
  told: GroundDescription;
  view: SweepView;
  done: boolean;
  waiting: boolean;
  /** Announced once, when the result is final; null before. */
  outcome: string | null;
};

/** Announces the picture stage by stage for screen readers. */
export function useSweepAnnouncements({ told, view, done, waiting, outcome }: Props): void {
  const { t } = useTranslation();
  const latest = useRef({ told, view });
  latest.current = { told, view };

  const { stage } = view;
  useEffect(() => {
    if (done) return;
    const sentence = stageAnnouncement(t, latest.current.told, { ...latest.current.view, stage });
    if (sentence !== '') announce(sentence);
  }, [stage, done, t]);

  const waited = useRef(false);
  useEffect(() => {
    if (!waiting || waited.current) return;
    waited.current = true;
    announce(t('scan.sweep.a11y.waiting'));
  }, [waiting, t]);

  const said = useRef(false);
  useEffect(() => {
    if (outcome === null || said.current) return;
    said.current = true;
    announce(outcome);
  }, [outcome]);
}

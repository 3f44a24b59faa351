import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { say } from '@/foundation/say';
import type { SweepView } from './sweepState';
import { stageAnnouncement, type ToldGround } from './sweepTexts';

type Props = {
  told: ToldGround;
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
    if (sentence !== '') say(sentence);
  }, [stage, done, t]);

  const waited = useRef(false);
  useEffect(() => {
    if (!waiting || waited.current) return;
    waited.current = true;
    say(t('scan.sweep.a11y.waiting'));
  }, [waiting, t]);

  const said = useRef(false);
  useEffect(() => {
    if (outcome === null || said.current) return;
    said.current = true;
    say(outcome);
  }, [outcome]);
}

import { useTranslation } from 'react-i18next';
import { Status } from './Status';

type Props = {
  /** Draws anew what could not be drawn. */
  onRetry: () => void;
  /** The way out of a place that has lost its own. */
  onLeave?: () => void;
};

/** Stands where a screen, a window or a sheet could not be drawn. */
export function Fault({ onRetry, onLeave }: Props) {
  const { t } = useTranslation();
  return <Status kind="failed" text={t('common.notDrawn')} onRetry={onRetry} onLeave={onLeave} />;
}

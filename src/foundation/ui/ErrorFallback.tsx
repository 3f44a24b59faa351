import { useTranslation } from 'react-i18next';
import { Status } from './Status';

type Props = {
  onRetry: () => void;
  /** Adds a back button, for when the screen's own one is missing. */
  onLeave?: () => void;
};

/** Shown by an error boundary instead of a screen, a modal or a sheet. */
export function ErrorFallback({ onRetry, onLeave }: Props) {
  const { t } = useTranslation();
  return <Status kind="failed" text={t('common.notDrawn')} onRetry={onRetry} onLeave={onLeave} />;
}

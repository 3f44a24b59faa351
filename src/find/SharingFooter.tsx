import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { ScanAnswer } from '@/contract/scan';
import { useLocaleStore } from '@/i18n/localeStore';
import { useSharePoster } from '@/share/useSharePoster';
import { findToShare } from './findSlot';
import { FindFooter, type FindFooterProps } from './reveal/FindFooter';

type Props = FindFooterProps & {
  answer: ScanAnswer;
  whenKeysOpen: (action: () => void) => () => void;
};

/** The report's buttons, with a share button if the find can be shared. */
export function SharingFooter({ answer, whenKeysOpen, ...keys }: Props) {
  const { t } = useTranslation();
  const lang = useLocaleStore((state) => state.lang);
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

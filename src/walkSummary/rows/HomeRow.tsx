import { useTranslation } from 'react-i18next';
import { MaterialIcon } from '@/foundation/ui/MaterialIcon';
import type { Translate } from '@/i18n/translate';
import { hudTask } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { LeadingRow } from './LeadingRow';

type Props = { stones: number; studyReady: readonly string[]; onPress: () => void };

/** The stones and samples waiting in the pouch. */
export function HomeRow({ stones, studyReady, onPress }: Props) {
  const { t } = useTranslation();
  const lines = [
    ...(stones > 0 ? [t('walkSummary.home.stones', { count: stones })] : []),
    ...(studyReady.length > 0 ? [studyLine(t, studyReady)] : []),
  ];
  return (
    <LeadingRow
      sign={<MaterialIcon name="sack" size={hudTask.icon} color={colors.text} />}
      title={t('walkSummary.home.title')}
      lines={lines}
      onPress={onPress}
    />
  );
}

const named = 2;

function studyLine(t: Translate, studyReady: readonly string[]): string {
  const names = studyReady.slice(0, named).join(', ');
  const count = studyReady.length - named;
  return count > 0
    ? t('walkSummary.home.studyReadyMore', { names, count })
    : t('walkSummary.home.studyReady', { names });
}

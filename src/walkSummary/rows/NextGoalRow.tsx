import { useTranslation } from 'react-i18next';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { CellFigure } from '@/collection/album/CellFigure';
import type { TaxonId } from '@/contract/album';
import type { Silhouette } from '@/contract/card';
import { useTaxonSilhouette } from '@/goal/whereToLookQuery';
import { summaryCellSide } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { walkSummary } from '@/tokens/screens';
import { LeadingRow } from './LeadingRow';

type Props = {
  taxonId: TaxonId;
  /** Number of points nearby where it may be found. */
  points: number;
  onPress: (silhouette: Silhouette | null) => void;
};

/** The creature to look for on the next walk. */
export function NextGoalRow({ taxonId, points, onPress }: Props) {
  const { t } = useTranslation();
  const silhouette = useTaxonSilhouette(taxonId);
  const uri = resolveAssetUrl(silhouetteImageUrl(silhouette, summaryCellSide));
  return (
    <LeadingRow
      sign={
        <CellFigure
          key={uri}
          uri={uri}
          side={summaryCellSide}
          ink={colors.cellShadowInk}
          fallback={null}
        />
      }
      title={t('walkSummary.nextGoal.title')}
      lines={points > 0 ? [t('walkSummary.nextGoal.caption', { count: points })] : []}
      room={walkSummary.nextGoal.captionLines}
      onPress={() => onPress(silhouette)}
    />
  );
}

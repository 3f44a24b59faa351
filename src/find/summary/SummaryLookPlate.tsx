import { useTranslation } from 'react-i18next';
import type { Look } from '@/contract/looks';
import { optionalLabel } from '@/i18n/optionalLabel';
import { LevelSquare } from '@/scanner/LevelSquare';
import { lookAloneColors } from '@/scanner/levelLook';
import { LevelPlate } from './LevelPlate';

/** A look that the player has gained for the scanner. */
export function SummaryLookPlate({ look }: { look: Look }) {
  const { t } = useTranslation();
  const worn = lookAloneColors(look);
  const source = `celebrate.look.source.${look.condition.kind}`;
  return (
    <LevelPlate
      cover
      still
      level={null}
      title={t(`celebrate.look.title.${look.place}`)}
      caption={optionalLabel(t, source) ? t(source, { name: look.name }) : look.name}
      disc={worn.body}
      lead={<LevelSquare size="plate" scanner={null} look={worn} />}
    />
  );
}

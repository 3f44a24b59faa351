import { useTranslation } from 'react-i18next';
import type { Look } from '@/contract/looks';
import { LevelSquare } from '@/scanner/LevelSquare';
import { lookAloneColors } from '@/scanner/levelLook';
import { LevelPlate } from './LevelPlate';

/** A look that the player has gained for the scanner. */
export function SummaryLookPlate({ look }: { look: Look }) {
  const { t } = useTranslation();
  const worn = lookAloneColors(look);
  return (
    <LevelPlate
      cover
      still
      level={null}
      title={t(`celebrate.look.title.${look.place}`)}
      caption={t(`celebrate.look.source.${look.condition.kind}`, {
        name: look.name,
        defaultValue: look.name,
      })}
      disc={worn.body}
      lead={<LevelSquare size="plate" scanner={null} look={worn} />}
    />
  );
}

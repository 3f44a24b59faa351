import { useTranslation } from 'react-i18next';
import type { Look, LookCondition } from '@/contract/looks';
import type { TextKey } from '@/i18n/textKeys';
import { LevelSquare } from '@/scanner/LevelSquare';
import { lookAloneColors } from '@/scanner/levelLook';
import { LevelPlate } from './LevelPlate';

/** How the player earned a look. Null if the look's name already explains it. */
const sources: Record<LookCondition['kind'], TextKey | null> = {
  season: 'celebrate.look.source.season',
  gift: 'celebrate.look.source.gift',
  badge: 'celebrate.look.source.badge',
  event: 'celebrate.look.source.event',
  level: null,
  starter: null,
  inviteFriend: null,
  inviteHost: null,
  other: null,
};

export function SummaryLookPlate({ look }: { look: Look }) {
  const { t } = useTranslation();
  const source = sources[look.condition.kind];
  return (
    <LevelPlate
      cover
      still
      title={t(`celebrate.look.title.${look.place}`)}
      caption={source ? t(source, { name: look.name }) : look.name}
      lead={<LevelSquare size="plate" scanner={null} look={lookAloneColors(look)} />}
    />
  );
}

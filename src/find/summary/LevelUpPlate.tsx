import { useTranslation } from 'react-i18next';
import type { DeviceBody } from '@/foundation/lookColors';
import { LevelPlate } from './LevelPlate';
import { levelUpUnlockLine, type SummaryLevelUp } from './levelUp';

type Props = {
  up: SummaryLevelUp;
  disc: DeviceBody;
  cover?: boolean;
  still?: boolean;
  flash?: boolean;
};

/** A new level, with its most important reward. */
export function LevelUpPlate({ up, ...plate }: Props) {
  const { t } = useTranslation();
  const unlock = levelUpUnlockLine(up.unlocked);
  return (
    <LevelPlate
      {...plate}
      level={up.level}
      title={t('celebrate.levelUp.title', { level: up.level })}
      caption={unlock && t(unlock.key, unlock)}
    />
  );
}

import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import type { DeviceBody } from '@/foundation/lookColors';
import { hudLevel } from '@/foundation/tokens/layout';
import { type } from '@/foundation/tokens/palette';
import { LevelPlate } from './LevelPlate';
import { levelUpUnlockLine, type SummaryLevelUp } from './levelUp';

/** `disc`: the colours of the look that the scanner wears. */
type Props = { up: SummaryLevelUp; disc: DeviceBody };

/** A new level, with the best of what it opens. */
export function LevelUpPlate({ up, disc }: Props) {
  const { t } = useTranslation();
  const unlock = levelUpUnlockLine(up.unlocked);
  return (
    <LevelPlate
      flash
      lead={
        <View style={[styles.disc, { backgroundColor: disc.disc }]}>
          <Text style={[styles.level, { color: disc.ink }]} allowFontScaling={false}>
            {up.level}
          </Text>
        </View>
      }
      title={t('celebrate.levelUp.title', { level: up.level })}
      caption={unlock && t(unlock.key, unlock)}
    />
  );
}

const styles = StyleSheet.create({
  disc: {
    width: hudLevel.disc,
    height: hudLevel.disc,
    borderRadius: hudLevel.disc / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  level: type.counter,
});

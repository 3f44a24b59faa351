import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { soundUiTick } from '@/foundation/sounds';
import { FadeIn } from '@/foundation/ui/FadeIn';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { duration, mapHud, radius, space, touchBox } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { hudSlotBlock } from './hudSlotBlock';
import { useHudScale } from './useHudScale';

type Props = { finishing: boolean; onPress: () => void; onWidth: (width: number) => void };

/** Ends the player's walk. The summary then opens automatically. */
export function WalkFinishCapsule({ finishing, onPress, onWidth }: Props) {
  const { t } = useTranslation();
  const { row2Top } = hudSlotBlock(useHudScale());
  return (
    <FadeIn ms={duration.fast} style={[styles.place, { top: row2Top }]}>
      <Press
        label={t('walkSummary.endButton')}
        accessibilityHint={t('walkSummary.endButtonA11y')}
        aria-busy={finishing}
        blocked={finishing}
        style={styles.reach}
        onPress={() => {
          soundUiTick();
          onPress();
        }}
      >
        <View
          style={styles.capsule}
          onLayout={({ nativeEvent }) => onWidth(nativeEvent.layout.width)}
        >
          <Text style={styles.label} numberOfLines={1}>
            {t('walkSummary.endButton')}
          </Text>
        </View>
      </Press>
    </FadeIn>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', right: 0 },
  // Extends the touch area down past the edge of the plate. Above is the middle of the plate, which
  // opens the task.
  reach: {
    justifyContent: 'flex-start',
    paddingRight: space.md,
    paddingBottom: touchBox - mapHud.taskRow2,
    marginBottom: mapHud.taskRow2 - touchBox,
  },
  capsule: {
    height: mapHud.taskRow2,
    justifyContent: 'center',
    paddingHorizontal: space.sm,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceHigh,
  },
  label: { ...type.tab, color: colors.text },
});

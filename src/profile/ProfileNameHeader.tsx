import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { GameNameCrossfade } from '@/foundation/ui/GameNameCrossfade';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { selectableText } from '@/foundation/ui/selectableText';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { radius, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { profileScreen } from '@/tokens/screens';

type Props = {
  /** Null until loaded. */
  name: string | null;
  caption: string;
  /** Opens the choice of another name; null if the player cannot change it. */
  onPress: (() => void) | null;
};

const { headlineMaxFontScale, namePlaceholder } = profileScreen;
/** "Странствующий папоротник" has to fit on a narrow phone. */
const longestNameScale = 0.6;

export function ProfileNameHeader({ name, caption, onPress }: Props) {
  const { t } = useTranslation();
  const scale = useFontScale();
  const canChange = name !== null && onPress !== null;
  const face = (pressed: boolean) => (
    <>
      <GameNameCrossfade
        value={name}
        style={styles.nameSlot}
        render={(shown) =>
          shown === null ? (
            <View style={styles.placeholder} />
          ) : (
            <View style={styles.nameLine}>
              <FitText
                style={[styles.name, selectableText, pressed && styles.pressed]}
                slotStyle={styles.nameText}
                minScale={longestNameScale}
                maxFontScale={headlineMaxFontScale}
              >
                {shown}
              </FitText>
              {canChange && (
                <Icon name="pencil" size={profileScreen.row.icon} color={colors.textMuted} />
              )}
            </View>
          )
        }
      />
      <GameNameCrossfade
        value={caption}
        style={[styles.captionSlot, { height: lineHeight.caption * scale }]}
        render={(shown) => <FitText style={styles.caption}>{shown}</FitText>}
      />
    </>
  );
  return (
    <View role="heading">
      {canChange ? (
        <Press
          label={name}
          aria-valuetext={caption || undefined}
          accessibilityHint={t('profile.gameName.hint')}
          onPress={onPress}
        >
          {({ pressed }) => face(pressed)}
        </Press>
      ) : (
        face(false)
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  nameSlot: { height: lineHeight.display },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: space.sm },
  name: { ...type.display, color: colors.text },
  nameText: { flexShrink: 1 },
  pressed: { color: colors.textMuted },
  placeholder: {
    ...namePlaceholder,
    marginTop: (lineHeight.display - namePlaceholder.height) / 2,
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceMuted,
  },
  captionSlot: { marginTop: space.xs },
  caption: { ...type.caption, color: colors.textMuted },
});

import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { FadeIn } from '@/foundation/ui/FadeIn';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import { capitalized } from '@/i18n/capitalized';
import { fit, radius } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { findScreen, invite } from '@/tokens/screens';

type Props = {
  /** Whose gift has brought the player here, where that is known. */
  from: string | null;
  top: number;
  height: number;
};

/** Tells a new player that a friend's gift waits. */
export function OnboardingGiftLine({ from, top, height }: Props) {
  const { t } = useTranslation();
  const name = from || capitalized(t('invite.nameFallback'));
  return (
    <FadeIn style={[styles.place, { top, height }]}>
      <View style={styles.plate}>
        <Icon name="gift" size={icon} color={colors.text} />
        <View style={styles.words}>
          <FitText style={styles.title} minScale={fit.minScale.text}>
            {t('gifts.onboard.line1', { name })}
          </FitText>
          <FitText style={styles.sub} minScale={fit.minScale.text}>
            {t('gifts.onboard.line2')}
          </FitText>
        </View>
      </View>
    </FadeIn>
  );
}

const { padX, padY, icon, iconGap } = invite.onboardLine;

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: findScreen.gutter,
    right: findScreen.gutter,
    pointerEvents: 'none',
  },
  plate: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: iconGap,
    paddingHorizontal: padX,
    paddingVertical: padY,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  words: { flex: 1 },
  title: { ...type.bodyStrong, color: colors.text },
  sub: { ...type.caption, color: colors.textMuted },
});

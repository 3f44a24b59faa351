import { Animated, StyleSheet, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { useLastNonNull } from '@/foundation/ui/useLastNonNull';
import { eventScreen, radius } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { invite } from '@/tokens/screens';
import type { OnboardingInvite } from './onboardingInvite';

type Props = { line: OnboardingInvite['line']; top: number; height: number };

/** Tells a new player about a friend's gift or invite. Keeps its text while it fades out. */
export function OnboardingInviteLine({ line, top, height }: Props) {
  const opacity = useFadeOn(line !== null);
  const shown = useLastNonNull(line);
  if (!shown) return null;
  return (
    <Animated.View aria-hidden={!line} style={[styles.place, { top, height, opacity }]}>
      <View accessible aria-label={`${shown.title}. ${shown.sub}`} style={styles.plate}>
        <Icon name="gift" size={icon} color={colors.text} />
        <View style={styles.words}>
          <FitText style={styles.title}>{shown.title}</FitText>
          <FitText style={styles.sub}>{shown.sub}</FitText>
        </View>
      </View>
    </Animated.View>
  );
}

const { padX, padY, icon, iconGap } = invite.onboardLine;

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: eventScreen.gutter,
    right: eventScreen.gutter,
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

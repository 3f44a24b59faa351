import { Animated, StyleSheet, View } from 'react-native';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { SharedFontSize } from '@/foundation/ui/SharedFontSize';
import { TextButton } from '@/foundation/ui/TextButton';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { useLastNonNull } from '@/foundation/ui/useLastNonNull';
import { eventScreen, keySlotSm } from '@/tokens/layout';
import type { OnboardingInvite } from './onboardingInvite';
import type { OnboardingAction, OnboardingStepModel } from './onboardingModel';

type Props = {
  keys: Pick<OnboardingStepModel, 'primary' | 'link'>;
  invite?: OnboardingInvite;
  bottom: number;
  onAction: (action: OnboardingAction) => void;
};

/** The main button of a step, above its text buttons. With two of them, each has half the row. */
export function OnboardingFooter({ keys, invite, bottom, onAction }: Props) {
  const { primary, link } = keys;
  return (
    <View style={[styles.footer, { bottom }]}>
      <KeyButton
        label={primary.label}
        icon={primary.icon ?? undefined}
        waiting={primary.waiting}
        onPress={() => onAction(primary.action)}
      />
      <View style={styles.links}>
        <SharedFontSize>
          <FooterLink label={link?.label} onPress={() => link && onAction(link.action)} />
          {invite && <CodeLink {...invite} />}
        </SharedFontSize>
      </View>
    </View>
  );
}

/** Keeps its half of the row when it has no button. */
const FooterLink = ({ label, onPress }: { label?: string | null; onPress: () => void }) => (
  <View style={styles.slot}>{label && <TextButton label={label} onPress={onPress} />}</View>
);

function CodeLink({ codeLink, onCodeLink }: OnboardingInvite) {
  const isOpen = codeLink !== null;
  const opacity = useFadeOn(isOpen);
  const label = useLastNonNull(codeLink);
  return (
    <Animated.View
      aria-hidden={!isOpen}
      style={[styles.slot, { opacity }, !isOpen && styles.closed]}
    >
      <FooterLink label={label} onPress={onCodeLink} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  footer: {
    position: 'absolute',
    left: eventScreen.gutter,
    right: eventScreen.gutter,
    gap: eventScreen.keysGap,
  },
  links: {
    height: keySlotSm,
    flexDirection: 'row',
    alignItems: 'center',
    gap: eventScreen.keysGap,
  },
  slot: { flex: 1, justifyContent: 'center' },
  closed: { pointerEvents: 'none' },
});

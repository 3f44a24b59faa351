import { type ComponentProps, type ReactNode, useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSaid } from '@/foundation/say';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { fadeTo } from '@/foundation/ui/motion';
import { Text } from '@/foundation/ui/Text';
import { TextKey } from '@/foundation/ui/TextKey';
import { findBottomInset } from '@/tokens/dock';
import { duration, keySlotSm } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { findScreen } from '@/tokens/screens';

type Link = { label: string; onPress: () => void; disabled?: boolean };
type ChainFooterProps = Pick<
  ComponentProps<typeof KeyButton>,
  'label' | 'icon' | 'mciIcon' | 'onPress' | 'waiting'
> & {
  /** Under the key; a hint takes its place. */
  link?: Link;
  hint?: string | null;
};

/** The key at the bottom of the screens that follow one another over the map: always in one place. */
export function ChainFooter({ link, hint, ...key }: ChainFooterProps) {
  const insets = useSafeAreaInsets();
  return (
    <View style={[styles.footer, { paddingBottom: findBottomInset(insets.bottom) }]}>
      <KeyButton {...key} />
      <View style={styles.second}>
        {hint ? <Hint>{hint}</Hint> : link && <TextKey {...link} role="link" />}
      </View>
    </View>
  );
}

function Hint({ children }: { children: string }) {
  useSaid(children);
  return (
    <FadeIn>
      <Text style={styles.hint} numberOfLines={2}>
        {children}
      </Text>
    </FadeIn>
  );
}

/** Its child appears softly, once. */
function FadeIn({ children }: { children: ReactNode }) {
  const opacity = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    fadeTo(opacity, 1, duration.base).start();
  }, [opacity]);
  return <Animated.View style={[styles.wide, { opacity }]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  footer: { paddingHorizontal: findScreen.gutter },
  second: {
    height: keySlotSm,
    marginTop: findScreen.keysGap,
    alignItems: 'center',
    justifyContent: 'center',
  },
  wide: { alignSelf: 'stretch' },
  hint: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
});

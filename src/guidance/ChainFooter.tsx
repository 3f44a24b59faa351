import { type ComponentProps, type ReactNode, useEffect, useRef } from 'react';
import { Animated, Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { findBottomInset } from '@/foundation/tokens/dock';
import { duration, fit, keySlotSm, touchMin } from '@/foundation/tokens/layout';
import { colors, type } from '@/foundation/tokens/palette';
import { reveal } from '@/foundation/tokens/reveal';
import { findScreen } from '@/foundation/tokens/screens';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { nativeDriver } from '@/foundation/ui/nativeDriver';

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
      <KeyButton {...key} fitMinScale={fit.minScale.key} maxFontScale={findScreen.maxFontScale} />
      <View style={styles.second}>
        {hint ? <Hint>{hint}</Hint> : link && <TextLink {...link} />}
      </View>
    </View>
  );
}

const Hint = ({ children }: { children: string }) => (
  <FadeIn>
    <Text
      aria-live="polite"
      style={styles.hint}
      numberOfLines={2}
      maxFontSizeMultiplier={findScreen.maxFontScale}
    >
      {children}
    </Text>
  </FadeIn>
);

function TextLink({ label, onPress, disabled = false }: Link) {
  return (
    <Pressable
      style={styles.link}
      role="link"
      aria-label={label}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
    >
      <Text
        style={[styles.linkText, disabled && styles.dim]}
        numberOfLines={1}
        maxFontSizeMultiplier={findScreen.maxFontScale}
      >
        {label}
      </Text>
    </Pressable>
  );
}

/** Its child appears softly, once. */
function FadeIn({ children }: { children: ReactNode }) {
  const opacity = useRef(new Animated.Value(0)).current;
  const ms = useRef(useReduceMotion() ? reveal.reduceMotionFadeMs : duration.base).current;
  useEffect(() => {
    Animated.timing(opacity, { toValue: 1, duration: ms, useNativeDriver: nativeDriver }).start();
  }, [opacity, ms]);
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
  link: { alignSelf: 'stretch', height: touchMin, alignItems: 'center', justifyContent: 'center' },
  linkText: { ...type.buttonSm, color: colors.textMuted },
  dim: { color: colors.textDim },
});

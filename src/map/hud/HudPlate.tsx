import { type ReactNode, useEffect } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useAnnouncement } from '@/foundation/announce';
import { autoDismissAfter } from '@/foundation/autoDismissAfter';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { useScreenBackKey } from '@/foundation/ui/useBackHandler';
import { useFadingContent } from '@/foundation/ui/useFadingContent';
import { hudLevelHint, radius, screenGutter, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { closeHudHint, type HudHint, useHudHint } from './hudHintStore';

type Props = {
  hint: HudHint;
  top: number;
  title: string;
  lines?: readonly string[];
  holdMs?: number;
  /** Buttons below the text. With them, the plate stays open for screen readers. */
  children?: ReactNode;
};

/** Explains a part of the head-up display, until a timeout or a tap on it. */
export function HudPlate(props: Props) {
  const { hint, top, title, lines = [], holdMs = hudLevelHint.holdMs, children } = props;
  const open = useHudHint((hints) => hints.open === hint);
  const { shown, opacity } = useFadingContent(open || null, hudLevelHint.fadeMs);
  const words = [title, ...lines].join('. ');
  useAnnouncement(open ? words : null);
  useScreenBackKey(() => closeHudHint(hint), open);

  const offer = children !== undefined;
  useEffect(() => {
    if (!open) return;
    return autoDismissAfter(holdMs, () => closeHudHint(hint), { offer }) ?? undefined;
  }, [open, holdMs, hint, offer]);
  // Close the plate when the map unmounts, so that it is not open on return.
  useEffect(() => () => closeHudHint(hint), [hint]);

  if (!shown) return null;
  return (
    <Animated.View
      aria-hidden={!open}
      style={[styles.plate, { top, opacity }, !open && styles.leaving]}
    >
      <Press label={words} style={styles.words} onPress={() => closeHudHint(hint)}>
        <Text style={styles.title}>{title}</Text>
        {lines.map((line) => (
          <Text key={line} style={styles.line}>
            {line}
          </Text>
        ))}
      </Press>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  plate: {
    position: 'absolute',
    left: screenGutter,
    right: screenGutter,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  leaving: { pointerEvents: 'none' },
  words: { padding: space.md },
  title: { ...type.subtitle, color: colors.text },
  line: { ...type.body, color: colors.textMuted },
});

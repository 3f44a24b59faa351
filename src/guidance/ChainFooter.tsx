import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAnnouncement } from '@/foundation/announce';
import { FadeIn } from '@/foundation/ui/FadeIn';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { ScreenFooter } from '@/foundation/ui/ScreenFooter';
import { Text } from '@/foundation/ui/Text';
import { TextButton } from '@/foundation/ui/TextButton';
import { eventScreen, keySlotSm } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

type Link = { label: string; onPress: () => void; disabled?: boolean };
type ChainFooterProps = Pick<
  ComponentProps<typeof KeyButton>,
  'label' | 'icon' | 'mciIcon' | 'onPress' | 'waiting'
> & {
  /** Below the button. A hint replaces it. */
  link?: Link;
  hint?: string | null | false;
};

/** The button at the bottom of full-screen events, always at the same height. */
export function ChainFooter({ link, hint, ...key }: ChainFooterProps) {
  return (
    <ScreenFooter style={styles.footer}>
      <KeyButton {...key} />
      <View style={styles.second}>
        {hint ? <Hint>{hint}</Hint> : link && <TextButton {...link} role="link" />}
      </View>
    </ScreenFooter>
  );
}

function Hint({ children }: { children: string }) {
  useAnnouncement(children);
  return (
    <FadeIn style={styles.wide}>
      <Text style={styles.hint} numberOfLines={2}>
        {children}
      </Text>
    </FadeIn>
  );
}

const styles = StyleSheet.create({
  footer: { paddingHorizontal: eventScreen.gutter },
  second: {
    height: keySlotSm,
    marginTop: eventScreen.keysGap,
    alignItems: 'center',
    justifyContent: 'center',
  },
  wide: { alignSelf: 'stretch' },
  hint: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
});

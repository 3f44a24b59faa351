import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { announce } from '@/foundation/announce';
import { useTimeout } from '@/foundation/useTimeout';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { KeyButton } from './KeyButton';
import { Text } from './Text';
import { TextButton } from './TextButton';

type StatusProps = {
  /** Describes the state in a sentence. It is announced to screen readers. */
  text: string;
  /** An image above the text. While loading: skeletons instead of the text. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
} & (
  | { kind: 'loading' }
  /** `onLeave` adds a back button, for when the screen's own one is missing. */
  | { kind: 'failed'; onRetry: () => void; retryLabel?: string; onLeave?: () => void }
  /** There is no content yet. The button leads to where the player can get some. */
  | { kind: 'empty'; keyLabel?: string; onKey?: () => void }
);

/** Shorter loading times are not announced. */
const NOTICED_MS = 1000;

/** Shown by a screen that is loading, has failed to load, or has no content yet. */
export function Status(props: StatusProps) {
  const { kind, text, children, style } = props;
  const isLoading = kind === 'loading';
  useTimeout(() => announce(text), isLoading ? NOTICED_MS : 0, text);

  if (isLoading && children) {
    return (
      <View style={[styles.skeletons, style]} accessible aria-busy aria-label={text}>
        {children}
      </View>
    );
  }
  return (
    <View style={[styles.place, style]} aria-busy={isLoading}>
      {children}
      <Text style={styles.text}>{text}</Text>
      {kind === 'failed' && <RetryKey label={props.retryLabel} onPress={props.onRetry} />}
      {kind === 'failed' && props.onLeave && <BackKey onPress={props.onLeave} />}
      {kind === 'empty' && props.keyLabel !== undefined && props.onKey && (
        <KeyButton label={props.keyLabel} onPress={props.onKey} />
      )}
    </View>
  );
}

function RetryKey({ label, onPress }: { label?: string; onPress: () => void }) {
  const { t } = useTranslation();
  return <KeyButton variant="secondary" label={label ?? t('common.retry')} onPress={onPress} />;
}

function BackKey({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  return <TextButton label={t('common.back')} onPress={onPress} />;
}

const styles = StyleSheet.create({
  place: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xl,
    padding: space.xxxl,
  },
  text: { ...type.body, color: colors.textBody, textAlign: 'center' },
  skeletons: { flex: 1, overflow: 'hidden' },
});

import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { announce } from '@/foundation/announce';
import { copyToClipboard } from '@/foundation/copyToClipboard';
import { soundUiTick } from '@/foundation/sounds';
import { CrossFade } from '@/foundation/ui/CrossFade';
import { Icon } from '@/foundation/ui/Icon';
import type { IconName } from '@/foundation/ui/iconNames';
import { Press } from '@/foundation/ui/Press';
import { selectableText } from '@/foundation/ui/selectableText';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useTimeout } from '@/foundation/useTimeout';
import { duration, radius, space } from '@/tokens/layout';
import { colors, depth, lineHeight, type } from '@/tokens/palette';
import { invite } from '@/tokens/screens';

export type CodePlateState =
  | { kind: 'loading' }
  | { kind: 'offline'; retry: () => void }
  /** The code formatted for reading aloud. */
  | { kind: 'ready'; display: string };

const { code } = invite;
const icons: Record<CodePlateState['kind'], IconName | null> = {
  loading: null,
  offline: 'refresh',
  ready: 'copy-outline',
};

/** The player's invite code. A press copies it. */
export function CodePlate({ state }: { state: CodePlateState }) {
  const { t } = useTranslation();
  const { copied, copy } = useCopying();
  const captionHeight = lineHeight.caption * useFontScale();
  const offline = state.kind === 'offline';
  const shownCode = state.kind === 'ready' ? state.display : null;
  const label = offline ? t('celebrate.find.title.offline') : t('invite.screen.codeLabel');
  const press = () => {
    if (state.kind === 'offline') state.retry();
    if (state.kind === 'ready') copy(state.display);
  };
  return (
    <Press
      label={shownCode ? t('invite.screen.codeCopyA11y') : label}
      aria-valuetext={shownCode ?? undefined}
      aria-busy={state.kind === 'loading'}
      blocked={state.kind === 'loading'}
      lightens
      style={styles.plate}
      onPress={press}
    >
      <View style={styles.words}>
        <CrossFade
          content={copied ? t('invite.screen.copied') : label}
          ms={duration.fast}
          style={{ height: captionHeight }}
        >
          {(text) => (
            <Text style={styles.label} numberOfLines={1}>
              {text}
            </Text>
          )}
        </CrossFade>
        {state.kind === 'loading' ? (
          <View style={styles.codeSlot}>
            <View style={styles.skeleton} />
          </View>
        ) : (
          <Text style={[styles.code, selectableText]} numberOfLines={1} fixed>
            {shownCode ?? '—'}
          </Text>
        )}
      </View>
      <CrossFade
        content={copied ? ('checkmark' as const) : icons[state.kind]}
        ms={duration.fast}
        style={styles.icon}
      >
        {(icon) => icon && <Icon name={icon} size={code.icon} color={colors.textMuted} />}
      </CrossFade>
    </Press>
  );
}

/** Copies the code, and shows for a short time that it was copied. */
function useCopying() {
  const { t } = useTranslation();
  const [copies, setCopies] = useState(0);
  useTimeout(() => setCopies(0), copies > 0 ? code.copiedMs : null, copies);
  const copy = async (text: string) => {
    if (!(await copyToClipboard(text))) return;
    soundUiTick();
    announce(t('invite.screen.copied'));
    setCopies((count) => count + 1);
  };
  return { copied: copies > 0, copy: (text: string) => void copy(text) };
}

const styles = StyleSheet.create({
  plate: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.md,
    padding: code.pad,
    paddingHorizontal: space.lg,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  words: { flex: 1, gap: code.labelGap },
  label: { ...type.caption, color: colors.textMuted },
  codeSlot: { height: lineHeight.counterLg, justifyContent: 'center' },
  code: { ...type.counterLg, color: colors.text, letterSpacing: code.letterSpacing },
  skeleton: {
    width: code.skeletonWidth,
    height: code.skeletonHeight,
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceMuted,
  },
  icon: { width: code.icon, height: code.icon },
});

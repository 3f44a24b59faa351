import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { isMotionReduced } from '@/foundation/reduceMotion';
import { fontScaleCap, radius, screenGutter, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';
import { dialogRole } from './dialogRole';
import { FadeIn } from './FadeIn';
import { Heading } from './Heading';
import { KeyButton } from './KeyButton';
import { noteTapOutside } from './lastPressed';
import { play, springTo } from './motion';
import { ScreenModal } from './ScreenModal';
import { ScreenOverlay } from './ScreenOverlay';
import { TapArea } from './TapArea';
import { Text } from './Text';

type ConfirmDialogProps = {
  visible: boolean;
  title: string;
  message: string;
  confirmLabel: string;
  cancelLabel?: string;
  destructive?: boolean;
  /**
   * Renders the dialog in the current screen instead of a modal. That screen must then handle the
   * back button.
   */
  inline?: boolean;
  onConfirm: () => void;
  onCancel: () => void;
};

/** Asks the player to confirm one action. The back button and a tap outside cancel. */
export function ConfirmDialog({ visible, inline = false, ...props }: ConfirmDialogProps) {
  const card = visible && <DialogCard {...props} inline={inline} />;
  if (inline) return card && <ScreenOverlay>{card}</ScreenOverlay>;
  return (
    <ScreenModal visible={visible} title={props.title} onBack={props.onCancel}>
      {card}
    </ScreenModal>
  );
}

const { inMs, scaleFrom, spring } = sheets.dialog;

function DialogCard({
  inline,
  title,
  message,
  confirmLabel,
  cancelLabel,
  destructive = false,
  onConfirm,
  onCancel,
}: Omit<ConfirmDialogProps, 'visible'>) {
  const { t } = useTranslation();
  const cancel = cancelLabel ?? t('common.cancel');
  const [scale] = useState(() => new Animated.Value(isMotionReduced() ? 1 : scaleFrom));
  useEffect(() => play(springTo(scale, 1, spring)), [scale]);

  return (
    <FadeIn ms={inMs} style={styles.backdrop}>
      <TapArea
        style={styles.outside}
        onPress={({ nativeEvent }) => {
          noteTapOutside(nativeEvent);
          onCancel();
        }}
      />
      <Animated.View
        {...(inline && dialogRole(title))}
        style={[styles.card, { transform: [{ scale }] }]}
      >
        <Heading style={styles.title}>{title}</Heading>
        <ScrollView
          style={styles.message}
          contentContainerStyle={styles.messageContent}
          showsVerticalScrollIndicator={false}
        >
          <Text style={styles.messageText} maxFontScale={fontScaleCap.reading}>
            {message}
          </Text>
        </ScrollView>
        <View style={styles.keys}>
          <KeyButton
            {...keyLook}
            label={confirmLabel}
            destructive={destructive}
            onPress={onConfirm}
          />
          <KeyButton {...keyLook} variant="secondary" label={cancel} onPress={onCancel} />
        </View>
      </Animated.View>
    </FadeIn>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: screenGutter,
    backgroundColor: colors.scrim,
  },
  outside: StyleSheet.absoluteFill,
  card: {
    width: '100%',
    maxWidth: sheets.dialog.maxWidth,
    maxHeight: `${Math.round(sheets.dialog.maxHeightRatio * 100)}%`,
    padding: space.xl,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
    boxShadow: depth.modal,
  },
  title: { ...type.title, color: colors.text },
  // Shrinks and scrolls, so that title and buttons stay visible.
  message: { flexGrow: 0, flexShrink: 1 },
  messageContent: { paddingTop: space.sm },
  messageText: { ...type.body, color: colors.textBody },
  keys: { flexDirection: 'row', alignItems: 'center', gap: space.sm, marginTop: space.lg },
  key: { flex: 1 },
});

/**
 * Smaller text and padding: two buttons share a narrow card, and labels such as "permanently" are
 * long.
 */
const keyLook = {
  style: styles.key,
  padX: space.sm,
  numberOfLines: 2,
};

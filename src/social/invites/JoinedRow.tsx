import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { soundUiTick } from '@/foundation/sounds';
import { Icon } from '@/foundation/ui/Icon';
import { TickText } from '@/foundation/ui/TickText';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { fit, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { invite } from '@/tokens/screens';

const { countGap, countIcon } = invite;

/**
 * How many friends have joined by the player's invite. The space is reserved even if there are
 * none.
 */
export function JoinedRow({ count }: { count: number }) {
  const { t } = useTranslation();
  const height = lineHeight.subtitle * useFontScale();
  const last = useRef(count);
  useEffect(() => {
    if (count > last.current) soundUiTick();
    last.current = count;
  }, [count]);
  return (
    <View style={[styles.row, { height }]}>
      {count > 0 && (
        <>
          <Icon name="people" size={countIcon} color={colors.textMuted} />
          <TickText
            value={t('invite.screen.joined', { count })}
            style={styles.text}
            containerStyle={styles.words}
            fitMinScale={fit.minScale.text}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.sm,
    marginTop: countGap,
  },
  words: { flexShrink: 1 },
  text: { ...type.caption, color: colors.textBody, fontVariant: ['tabular-nums'] },
});

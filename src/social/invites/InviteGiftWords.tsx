import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { InviteGift } from '@/contract/invites';
import { useAnnouncement } from '@/foundation/announce';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import type { Translate } from '@/i18n/translate';
import { Entrance } from '@/reveal/Entrance';
import type { RevealState } from '@/reveal/revealState';
import { eventScreen, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';

function lineOf(t: Translate, { role, fromName, hostGotLook }: InviteGift): string {
  if (role === 'host') return t('invite.gift.hostLine');
  if (role !== 'friend') return '';
  const name = fromName || t('invite.nameFallback');
  return t(`invite.gift.${hostGotLook ? 'lineBoth' : 'lineKnown'}`, { name });
}

type Props = { gift: InviteGift; shown: boolean; state: RevealState };

const lines = 2;
const { staggerMs, inMs, rise } = reveal.summaryRows;

/**
 * The contents of the box, and who invited the player. The space is reserved before the texts
 * appear.
 */
export function InviteGiftWords({ gift, shown, state }: Props) {
  const { t } = useTranslation();
  const scale = useFontScale();
  const lineSlot = lines * lineHeight.body * scale;
  const name = gift.look ? t('invite.gift.look', { name: gift.look.name }) : '';
  const line = lineOf(t, gift);
  useAnnouncement(shown ? [name, line].filter(Boolean).join('. ') : null);
  return (
    <View style={[styles.slot, { height: lineHeight.caption * scale + space.xs + lineSlot }]}>
      {shown && (
        <>
          <Entrance {...{ state, inMs, rise }}>
            <Text style={styles.name} numberOfLines={1}>
              {name}
            </Text>
          </Entrance>
          <Entrance {...{ state, inMs, rise }} delayMs={staggerMs}>
            <FitWrapText style={styles.line} lines={lines} height={lineSlot}>
              {line}
            </FitWrapText>
          </Entrance>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { marginTop: eventScreen.quietGap, gap: space.xs },
  name: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  line: { ...type.body, color: colors.textBody, textAlign: 'center' },
});

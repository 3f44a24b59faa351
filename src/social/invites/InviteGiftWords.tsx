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

type Props = { gift: InviteGift; shown: boolean; finished: boolean };

const lines = 2;
const { staggerMs, inMs, rise } = reveal.summaryRows;

/**
 * The contents of the box, and who invited the player. The space is reserved before the texts
 * appear.
 */
export function InviteGiftWords({ gift, shown, finished }: Props) {
  const height = (lineHeight.caption + lines * lineHeight.body) * useFontScale();
  return (
    <View style={[styles.slot, { height: height + space.xs }]}>
      {shown && <Words gift={gift} state={finished ? 'finished' : 'playing'} />}
    </View>
  );
}

function Words({ gift, state }: { gift: InviteGift; state: RevealState }) {
  const { t } = useTranslation();
  const height = lines * lineHeight.body * useFontScale();
  const name = gift.look ? t('invite.gift.look', { name: gift.look.name }) : '';
  const line = lineOf(t, gift);
  useAnnouncement([name, line].filter(Boolean).join('. '));
  return (
    <>
      <Entrance {...{ state, inMs, rise }}>
        <Text style={styles.name} numberOfLines={1}>
          {name}
        </Text>
      </Entrance>
      <Entrance {...{ state, inMs, rise }} delayMs={staggerMs}>
        <FitWrapText style={styles.line} lines={lines} height={height}>
          {line}
        </FitWrapText>
      </Entrance>
    </>
  );
}

const styles = StyleSheet.create({
  slot: { marginTop: eventScreen.quietGap, gap: space.xs },
  name: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  line: { ...type.body, color: colors.textBody, textAlign: 'center' },
});

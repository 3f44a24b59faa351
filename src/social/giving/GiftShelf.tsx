import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { CrossFade } from '@/foundation/ui/CrossFade';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Press } from '@/foundation/ui/Press';
import { useFontScale } from '@/foundation/ui/useFontScale';
import type { Translate } from '@/i18n/translate';
import { keySlotSm, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { gifts, study } from '@/tokens/screens';
import { TextPill } from '../TextPill';
import { type PouchShelfLine, pouchShelfLine } from '../trades/shelfRules';

type Props = {
  /** The creature's name. Screen readers need it, because every creature has this button. */
  name: string;
  /** Sent gifts of this creature that no friend has opened yet. */
  waiting: number;
  onShelf: number;
  /** The player came to put a spare on the shelf. */
  forTrade: boolean;
  /** A friend lacks this creature. */
  needed: boolean;
  canGive: boolean;
  /** A press opens the login wall, even if nothing can be given. */
  guest: boolean;
  /** Width of the status text above the button. */
  statusWidth: number;
  onGive: () => void;
  onNeeded: () => void;
  onPending: () => void;
  onShelfPress?: () => void;
};

function shelfLineText(t: Translate, line: PouchShelfLine | null): string {
  if (!line) return '';
  const { kind, count } = line;
  if (kind === 'waiting') return t('gifts.pouch.waiting', { count });
  return kind === 'onShelf'
    ? t('trades.shelf.status', { count })
    : t('trades.pouch.held', { count });
}

/** "Отложено: 10" has to fit on a narrow phone. */
const narrowFontScale = 1.1;

/**
 * Shown below a creature's samples in the pouch: the number of spares set aside, and the button to
 * give one.
 */
export const GiftShelf = memo(function GiftShelf(props: Props) {
  const { waiting, onShelf, forTrade, needed, canGive, guest, statusWidth } = props;
  const s = useFontScale();
  const { t } = useTranslation();
  const give = forTrade ? t('trades.shelf.add') : t('gifts.pouch.give');
  const line = pouchShelfLine(waiting, onShelf);
  const text = shelfLineText(t, line);
  const need = needed ? t('gifts.pouch.needed') : '';
  const onStatus = statusPress(line, props);
  const label = line?.kind === 'waiting' ? t('gifts.pouch.a11y', { count: waiting }) : text || need;
  const slot = { height: lineHeight.caption * s };
  const status = (
    <>
      <CrossFade content={need} style={slot}>
        {(pill) =>
          pill !== '' && (
            <View style={styles.line}>
              <TextPill maxFontScale={narrowFontScale}>{pill}</TextPill>
            </View>
          )
        }
      </CrossFade>
      <CrossFade content={text} style={slot}>
        {(shown) =>
          shown !== '' && (
            <View style={styles.line}>
              <FitText
                style={styles.text}
                slotStyle={styles.textSlot}
                maxFontScale={narrowFontScale}
              >
                {shown}
              </FitText>
              <Icon name="chevron-forward" size={gifts.sheet.chipIcon} color={colors.textMuted} />
            </View>
          )
        }
      </CrossFade>
    </>
  );
  return (
    <View style={styles.shelf}>
      {onStatus ? (
        <Press label={label} style={[styles.status, { width: statusWidth }]} onPress={onStatus}>
          {status}
        </Press>
      ) : (
        <View style={[styles.status, { width: statusWidth }]}>{status}</View>
      )}
      <KeyButton
        variant="secondary"
        label={give}
        accessibilityLabel={`${give}, ${props.name}`}
        style={styles.key}
        disabled={!canGive && !guest}
        onPress={props.onGive}
      />
    </View>
  );
});

/** The action of a press on the status text. */
function statusPress(line: PouchShelfLine | null, props: Props): (() => void) | undefined {
  if (line) return line.action === 'pending' ? props.onPending : props.onShelfPress;
  return props.needed ? props.onNeeded : undefined;
}

const { row } = study;

const styles = StyleSheet.create({
  shelf: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: row.gap,
    height: keySlotSm,
    marginTop: gifts.shelf.gap,
    marginLeft: row.figure + row.gap,
  },
  status: { height: keySlotSm, justifyContent: 'center', gap: gifts.shelf.lineGap },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  text: { ...type.caption, color: colors.textMuted },
  textSlot: { flexShrink: 1 },
  key: { width: row.keyWidth },
});

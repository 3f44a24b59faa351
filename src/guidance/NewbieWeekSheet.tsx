import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { NewbieGift, NewbieWeek } from '@/contract/guidance';
import { Icon } from '@/foundation/ui/Icon';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { LookGlyph } from '@/scanner/LookGlyph';
import { screenGutter, touchMin } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { newbieWeek, sheets } from '@/tokens/screens';
import { CountedTitle } from './CountedTitle';
import { NewbieWeekStrip } from './NewbieWeekStrip';
import { giftGlyph, giftRows, giftRowText, weekCounter } from './newbieWeek';

type Props = { visible: boolean; week: NewbieWeek; onClose: () => void };

/** The newbie week and the gifts of its days. */
export function NewbieWeekSheet({ visible, week, onClose }: Props) {
  const { t } = useTranslation();
  const width = useWindowDimensions().width - 2 * screenGutter;
  return (
    <SheetModal
      visible={visible}
      title={t('newbieWeek.sheet.title')}
      ownTitle
      logName="newbie-week"
      onDismiss={onClose}
    >
      {() => (
        <View style={styles.week}>
          <CountedTitle title={t('newbieWeek.sheet.title')} counter={weekCounter(week)} />
          <NewbieWeekStrip week={week} width={width} footer="status" />
          <View style={styles.gifts}>
            {giftRows(week).map((gift, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a day can have two gifts of the same kind
              <GiftRow key={index} gift={gift} filled={gift.cell <= week.filled} />
            ))}
          </View>
        </View>
      )}
    </SheetModal>
  );
}

function GiftRow({ gift, filled }: { gift: NewbieGift; filled: boolean }) {
  const { t } = useTranslation();
  const { icon, lines } = newbieWeek.gift;
  const minHeight = Math.max(touchMin, lines * lineHeight.body * useFontScale());
  const { state } = gift;
  return (
    <View style={[styles.gift, { minHeight }]}>
      <View style={styles.sign}>
        <LookGlyph glyph={giftGlyph(gift.kind, filled)} size={icon} color={colors.text} />
      </View>
      <Text style={styles.words} numberOfLines={lines}>
        {giftRowText(t, gift)}
      </Text>
      <View style={styles.sign}>
        {state === 'given' && <Icon name="checkmark-circle" size={icon} color={colors.text} />}
        {state === 'waiting' && (
          <Icon name="ellipsis-horizontal-circle" size={icon} color={colors.textMuted} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  week: { gap: sheets.titleGap },
  gifts: { gap: newbieWeek.gift.rowGap },
  gift: { flexDirection: 'row', alignItems: 'center', gap: newbieWeek.gift.gap },
  sign: { width: newbieWeek.gift.icon, alignItems: 'center' },
  words: { ...type.body, flex: 1, color: colors.textBody },
});

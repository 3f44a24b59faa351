import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { screenGutter, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { gifts, trades } from '@/tokens/screens';
import { LoadErrorPlate } from '../LoadErrorPlate';
import { SparePager } from '../spares/SparePager';
import { GiftDots, SendKey, SheetSlot, tallSheet } from '../spares/SpareSheetParts';
import { priceText } from '../spares/spareWords';
import { GiftPage, GiftPagePlaceholder, giftPageHeight, NothingToGive } from './GiftPage';
import { GiftPickRow } from './GiftPickRow';
import { type Giving, type GivingTarget, useGiving } from './useGiving';

type Props = Partial<Omit<GivingTarget, 'cardId' | 'onClose'>> & {
  /** Null while the sheet is closed. */
  cardId: string | null;
  /**
   * The creature's name. Null until its spares have loaded, if a sign-in has switched to an account
   * with other cards.
   */
  name: string | null;
  /** Called when the sheet has slid out. */
  onClose: () => void;
};

/** Gives away one spare of a creature: by link, to a friend, or to the trade shelf. */
export function GiftSheet({ cardId, friend = null, trade = false, shelve = null, ...rest }: Props) {
  if (cardId === null) return null;
  const target = { cardId, friend, trade, shelve };
  return <GiftSheetBody key={`${cardId} ${friend?.id} ${trade}`} {...target} {...rest} />;
}

function GiftSheetBody({ name, ...target }: GivingTarget & Pick<Props, 'name'>) {
  const { t } = useTranslation();
  const giving = useGiving(target);
  const { trade } = target;
  const { friend, slot } = giving;
  const known = name ?? giving.stack?.genus.name;
  const ofCreature = known ? t('gifts.sheet.title', { name: known }) : t('gifts.pouch.give');
  const title = trade ? t('trades.sheet.titleShelf') : ofCreature;
  return (
    <SheetModal {...giving.sheet} title={title} logName="gift" containerStyle={tallSheet}>
      {() => (
        <>
          <Pages giving={giving} />
          <Notes giving={giving} />
          <Keys giving={giving} trade={trade} />
          <SheetSlot {...slot} />
          <Text style={styles.block} numberOfLines={1}>
            {friend ? t('gifts.sheet.orLink') : t('gifts.sheet.inGame')}
          </Text>
          <GiftPickRow giving={giving} />
        </>
      )}
    </SheetModal>
  );
}

function Pages({ giving }: { giving: Giving }) {
  const { stack, failed, retry, chosen, sending } = giving;
  const { width } = useWindowDimensions();
  const spares = stack?.samples ?? [];
  return (
    <>
      {failed && <LoadErrorPlate height={giftPageHeight} onRetry={retry} />}
      {!failed && !stack && <GiftPagePlaceholder />}
      {stack && spares.length === 0 && <NothingToGive name={stack.genus.name} />}
      {stack && spares.length > 0 && (
        <View style={styles.pages}>
          <SparePager
            spares={spares}
            index={chosen.index}
            width={width}
            height={giftPageHeight}
            locked={sending !== null}
            onChoose={chosen.choose}
          >
            {(sample) => <GiftPage sample={sample} genus={stack.genus} />}
          </SparePager>
        </View>
      )}
      <View style={styles.dots}>
        <GiftDots count={spares.length} index={chosen.index} />
      </View>
    </>
  );
}

/** The cost of giving, and the spares that cannot be given. */
function Notes({ giving: { stack } }: { giving: Giving }) {
  const { t } = useTranslation();
  const s = useFontScale();
  const lines = [
    stack && priceText(t, { need: stack.study.need, after: stack.study.afterGift }),
    stack && stack.legacyCount > 0 && t('gifts.sheet.legacy', { count: stack.legacyCount }),
  ];
  return (
    <View style={{ height: gifts.sheet.noteLines * lineHeight.caption * s }}>
      {lines.map(
        (line) =>
          line && (
            <FitText key={line} style={styles.note}>
              {line}
            </FitText>
          ),
      )}
    </View>
  );
}

function Keys({ giving, trade }: { giving: Giving; trade: boolean }) {
  const { t } = useTranslation();
  const { friend, sending, hasShelfKey, isOff, shelveSpare } = giving;
  const main = trade ? 'shelf' : 'main';
  const press = () => {
    if (trade) shelveSpare();
    else giving.give('main', friend?.id);
  };
  const plain = { label: t('gifts.sheet.share'), icon: hasShelfKey ? undefined : shareIcon };
  const toFriend = { label: t('gifts.sheet.sendTo'), icon: 'gift' } as const;
  const toShelf = { label: t('trades.shelf.add'), icon: 'swap-horizontal' } as const;
  const look = trade ? toShelf : friend ? toFriend : plain;
  const isSending = sending === main;
  return (
    <View style={styles.keys}>
      <SendKey
        {...look}
        padX={space.sm}
        style={styles.mainKey}
        disabled={isOff(main)}
        isSending={isSending && !hasShelfKey}
        // With a second button beside it, there is no space for a spinner after the label.
        spinner={isSending && hasShelfKey}
        onPress={press}
      />
      {hasShelfKey && (
        <KeyButton
          variant="secondary"
          {...toShelf}
          // A smaller icon keeps the label on one line, in the same font size as the button beside
          // it.
          iconSize={gifts.sheet.chipIcon}
          padX={space.sm}
          style={styles.sideKey}
          disabled={isOff('shelf')}
          spinner={sending === 'shelf'}
          onPress={shelveSpare}
        />
      )}
    </View>
  );
}

const shareIcon = 'share-social' as const;

const styles = StyleSheet.create({
  // As wide as the sheet, so that a card's glow is not cut off.
  pages: { marginHorizontal: -screenGutter },
  dots: { marginVertical: space.xs },
  note: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  keys: { flexDirection: 'row', alignItems: 'center', gap: space.sm, marginTop: space.xs },
  mainKey: { flex: 1 },
  sideKey: { width: trades.sheet.sideKeyWidth },
  block: {
    ...type.caption,
    color: colors.textMuted,
    marginTop: space.xs,
    marginBottom: space.xs,
  },
});

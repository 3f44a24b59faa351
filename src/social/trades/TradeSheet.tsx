import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { GiftGenus } from '@/contract/gifts';
import type { TradeOfferSample, TradePair } from '@/contract/trades';
import { FitText } from '@/foundation/ui/FitText';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Icon } from '@/foundation/ui/Icon';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { fit, radius, screenGutter, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { gifts, trades } from '@/tokens/screens';
import { giftKindKey } from '../gifts/giftWording';
import { SparePager } from '../spares/SparePager';
import {
  GenusPlate,
  GiftDots,
  genusPlateHeight,
  SendKey,
  SheetSlot,
  SparePoster,
  tallSheet,
} from '../spares/SpareSheetParts';
import { priceText, spareWords } from '../spares/spareWords';
import { tradeErrorTextKey } from './tradeFailure';
import { useTrading } from './useTrading';

type Props = {
  pair: TradePair | null;
  onClose: () => void;
};

/** One pair: the player's spare, the partner's creature, and the button to trade them. */
export const TradeSheet = ({ pair, ...rest }: Props) =>
  pair && <TradeBody key={pair.partnerSampleId} pair={pair} {...rest} />;

const { arrow } = trades;

function TradeBody({ pair, onClose }: Props & { pair: TradePair }) {
  const { t } = useTranslation();
  const trading = useTrading(pair, onClose);
  const { loading, sending, over } = trading;
  const width = Math.floor((useWindowDimensions().width - 2 * screenGutter - arrow.width) / 2);
  const { theirs, partner } = pair;
  const title = t('trades.sheet.titleGenus', { name: theirs.genus.name });
  return (
    <SheetModal {...trading.sheet} title={title} logName="trade" containerStyle={tallSheet}>
      {() => (
        <>
          <View style={styles.columns}>
            <Mine trading={trading} genus={pair.mine.genus} width={width} />
            <View style={styles.arrow}>
              <Icon name="swap-horizontal" size={arrow.icon} color={colors.textMuted} />
            </View>
            <Column
              width={width}
              name={theirs.genus.name}
              lines={[
                t(`gifts.sheet.kind.${giftKindKey(theirs.kind)}`),
                t('trades.sheet.shelf', { name: partner.name || t('trades.mark.nameFallback') }),
              ]}
              short={t(`gifts.pending.kind.${giftKindKey(theirs.kind)}`)}
              art={loading ? <Blank /> : <GenusPlate genus={theirs.genus} />}
            />
          </View>
          <Price trading={trading} />
          <SendKey
            label={t('trades.sheet.swap')}
            icon="swap-horizontal"
            disabled={(loading || over) && !sending}
            isSending={sending}
            onPress={trading.swap}
          />
          <Slot trading={trading} />
        </>
      )}
    </SheetModal>
  );
}

type Trading = ReturnType<typeof useTrading>;
type MineProps = { trading: Trading; genus: GiftGenus; width: number };

/** The player's spares, one per page. */
function Mine({ trading, genus, width }: MineProps) {
  const { samples, chosen, sending } = trading;
  const height = columnHeight(useFontScale());
  return (
    <View style={{ width }}>
      {samples.length > 0 ? (
        <SparePager
          spares={samples}
          index={chosen.index}
          width={width}
          height={height}
          locked={sending}
          onChoose={chosen.choose}
        >
          {(sample) => <MinePage sample={sample} genus={genus} width={width} />}
        </SparePager>
      ) : (
        <Column width={width} name={genus.name} lines={['', '']} art={<Blank />} />
      )}
      <View style={styles.dots}>
        <GiftDots count={samples.length} index={chosen.index} />
      </View>
    </View>
  );
}

type PageProps = { sample: TradeOfferSample; genus: GiftGenus; width: number };

function MinePage({ sample, genus, width }: PageProps) {
  const { t, i18n } = useTranslation();
  const { kind, found } = spareWords(t, i18n.language, sample);
  return (
    <Column
      width={width}
      name={genus.name}
      lines={[kind, found]}
      short={t(`gifts.pending.kind.${giftKindKey(sample.kind)}`)}
      art={<SparePoster genus={genus} sample={sample} />}
    />
  );
}

type ColumnProps = {
  width: number;
  name: string;
  /** Kind and origin of the spare. `short` replaces the kind if there is little space. */
  lines: [string, string];
  short?: string;
  art: ReactNode;
};

/** One side of the trade. Screen readers announce it as one sentence. */
function Column({ width, name, lines, short, art }: ColumnProps) {
  const s = useFontScale();
  const meta = { height: metaHeight(s) };
  const [first, second] = lines;
  return (
    <View
      accessible
      role="img"
      aria-label={[name, ...lines].filter(Boolean).join(', ')}
      style={[styles.column, { width }]}
    >
      <View aria-hidden>{art}</View>
      <FitText style={styles.name} slotStyle={styles.nameSlot} minScale={fit.minScale.chip}>
        {name}
      </FitText>
      <View style={[styles.meta, meta]}>
        <FitText style={styles.line} fallback={short}>
          {first}
        </FitText>
        <FitWrapText
          style={styles.line}
          lines={3}
          height={(trades.sheet.metaLines - 1) * lineHeight.caption * s}
          minScale={longestNameScale}
        >
          {second}
        </FitWrapText>
      </View>
    </View>
  );
}

/** The longest player name needs three lines in the space of two. */
const longestNameScale = 0.64;
const metaHeight = (s: number) => trades.sheet.metaLines * lineHeight.caption * s;
const columnHeight = (s: number) =>
  genusPlateHeight + space.sm + lineHeight.bodyStrong * s + metaHeight(s);

const Blank = () => <View style={styles.blank} />;

/** The cost of the trade for the player's study progress. */
function Price({ trading: { offer, chosen } }: { trading: Trading }) {
  const { t } = useTranslation();
  const { need = null, afterTrade = null } = offer?.study ?? {};
  const price = () => priceText(t, { need, after: afterTrade });
  const text = chosen.spare?.onShelf ? t('trades.sheet.fromShelf') : price();
  return (
    <FitText
      style={styles.note}
      slotStyle={[styles.noteSlot, { height: lineHeight.caption * useFontScale() }]}
    >
      {(offer && chosen.spare && text) || ''}
    </FitText>
  );
}

/** Why the trade is not possible, or what to expect from it. */
function Slot({ trading: { failure } }: { trading: Trading }) {
  const { t } = useTranslation();
  const key = failure && tradeErrorTextKey(failure, 'deal');
  const text = failure ? key && t(key) : t('trades.sheet.surprise');
  return <SheetSlot text={text ?? ''} strong={failure !== null} />;
}

const styles = StyleSheet.create({
  columns: { flexDirection: 'row' },
  arrow: {
    width: arrow.width,
    height: genusPlateHeight,
    alignItems: 'center',
    justifyContent: 'center',
  },
  column: { alignItems: 'center' },
  blank: {
    width: gifts.sheet.posterWidth,
    height: genusPlateHeight,
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceMuted,
  },
  nameSlot: { alignSelf: 'stretch', marginTop: space.sm },
  name: { ...type.bodyStrong, color: colors.text, textAlign: 'center' },
  meta: { alignSelf: 'stretch' },
  line: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  dots: { marginTop: space.xs },
  noteSlot: { marginVertical: space.sm },
  note: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
});

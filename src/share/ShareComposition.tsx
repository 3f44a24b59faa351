import type { ReactNode, Ref } from 'react';
import { useTranslation } from 'react-i18next';
import { type HostInstance, StyleSheet, View } from 'react-native';
import { CardPoster } from '@/cards/CardPoster';
import { eraFieldColor, mixInk } from '@/cards/eraColors';
import { pictureCredit } from '@/cards/pictureCredit';
import { posterHeight } from '@/cards/posterGeometry';
import { RibbonTile } from '@/cards/RibbonTile';
import { FitText } from '@/foundation/ui/FitText';
import { Text } from '@/foundation/ui/Text';
import { FontScale } from '@/foundation/ui/useFontScale';
import type { Translate } from '@/i18n/translate';
import { fit, space } from '@/tokens/layout';
import { font } from '@/tokens/palette';
import { posterGeom, posterInk, posterPaper } from '@/tokens/posterTokens';
import { share } from '@/tokens/share';
import { KindSign, type ShownKind } from './KindSign';
import type { ShareCompositionProps } from './shareCompositionProps';
import { siteParts } from './shareTexts';

const { canvas, k, editorial, footer, ...look } = share.poster;
const { text } = editorial;
const px = (pixels: number) => pixels / k;
const cardWidth = px(look.posterWidth);

const kindKeys = { STRATUM: 'stratum', CONFIRMED: 'find', INFERRED: 'recon' } as const;

type Props = ShareCompositionProps & { ref?: Ref<HostInstance> };

/**
 * The image that friends receive. It ignores the phone's font size, so that it looks the same on
 * every phone.
 */
export function ShareComposition({ ref, ...props }: Props) {
  const { poster, phrase, placeLine, ribbon, credit, gameName, domain } = props;
  const { t } = useTranslation();
  const field = eraFieldColor(poster.era.ink);
  const ground = { backgroundColor: mixInk(field, posterInk, look.eraBgMix) };
  const kind: ShownKind = poster.track === 'STRATUM' ? 'STRATUM' : poster.kind;
  const site = siteParts(t, domain);
  return (
    <View ref={ref} collapsable={false} style={[styles.canvas, ground]}>
      <View style={boxes.place}>
        <Line style={styles.place}>{placeLine}</Line>
      </View>
      <View style={[boxes.phrase, styles.toBottom]}>
        <Phrase>{phrase}</Phrase>
      </View>
      <View style={[styles.card, { backgroundColor: field }]}>
        <CardPoster
          {...poster}
          width={cardWidth}
          copies={1}
          studyStep={null}
          placeName={null}
          monogramTagGap={space.sm}
        />
      </View>
      <Sign
        style={boxes.kind}
        label={t(`share.poster.kind.${kindKeys[kind]}`)}
        labelStyle={styles.kind}
      >
        <KindSign
          kind={kind}
          side={px(editorial.kindSign)}
          radius={px(editorial.kindSignRadius)}
          ink={posterPaper}
        />
      </Sign>
      {ribbon && (
        <Sign style={boxes.ribbon} label={ribbonText(t, ribbon)} labelStyle={styles.ribbon}>
          <RibbonTile
            side={px(editorial.ribbonSign)}
            radius={look.ribbonRadius * px(editorial.ribbonSign)}
            fill={field}
            ink={posterInk}
            double={ribbon.kind === 'trade'}
          />
        </Sign>
      )}
      <View style={boxes.credit}>
        <Line style={styles.credit}>
          {poster.silhouetteUrl && credit ? pictureCredit(t, credit.author, credit.license) : null}
        </Line>
      </View>
      <View style={[boxes.footer, styles.footer]}>
        <Text fixed numberOfLines={1} style={styles.game}>
          {site.game}
          {site.domain !== null && (
            <Text fixed style={styles.domain}>
              {site.domain}
            </Text>
          )}
        </Text>
        {gameName !== null && (
          <FontScale value={1}>
            <FitText style={styles.by} slotStyle={styles.byRoom} minScale={fit.minScale.chip}>
              {t('share.poster.scanner', { name: gameName })}
            </FitText>
          </FontScale>
        )}
      </View>
    </View>
  );
}

type LineProps = { style: object; lines?: number; children: string | null };

const Line = ({ style, lines = 1, children }: LineProps) =>
  children !== null && (
    <Text fixed numberOfLines={lines} style={style}>
      {children}
    </Text>
  );

/** Keeps a number and its unit on the same line. */
const withItsUnit = (phrase: string) => phrase.replace(/(\d) (?=\p{L})/gu, '$1\u00a0');

function Phrase({ children }: { children: string }) {
  const letters = [...children].length;
  const isLongest = letters > look.phraseLongestAfter;
  const long = isLongest ? styles.phraseLongest : styles.phraseLong;
  return (
    <Line style={letters > look.phraseLongAfter ? long : styles.phrase} lines={isLongest ? 4 : 3}>
      {withItsUnit(children)}
    </Line>
  );
}

type SignProps = { style: object; label: string; labelStyle: object; children: ReactNode };

const Sign = ({ style, label, labelStyle, children }: SignProps) => (
  <View style={[style, styles.sign]}>
    {children}
    <Line style={labelStyle} lines={3}>
      {label}
    </Line>
  </View>
);

function ribbonText(t: Translate, { kind, from }: NonNullable<ShareCompositionProps['ribbon']>) {
  return kind === 'trade'
    ? t('trades.mark.card', { name: from || t('trades.mark.nameFallback') })
    : t('gifts.card.from', { name: from || t('gifts.nameFallback') });
}

type Box = { x: number; y: number; w: number; h: number };

const boxOf = ({ x, y, w, h }: Box) =>
  ({ position: 'absolute', left: px(x), top: px(y), width: px(w), height: px(h) }) as const;

const boxes = StyleSheet.create({
  place: boxOf(editorial.place),
  phrase: boxOf(editorial.phrase),
  kind: boxOf(editorial.kind),
  ribbon: boxOf(editorial.ribbon),
  credit: boxOf(editorial.credit),
  footer: boxOf(footer.box),
});

const textOf = (fontFamily: string, { size, line }: { size: number; line: number }) => ({
  fontFamily,
  fontSize: px(size),
  lineHeight: px(line),
  color: posterPaper,
  includeFontPadding: false,
});

/** Distance from a line's bottom edge to its baseline. */
const baseline = ({ size, line }: { size: number; line: number }) => line / 2 - 0.383 * size;

/** Aligns the baseline of its last line with that of a short phrase. */
const longPhrase = (size: { size: number; line: number }) => ({
  ...textOf(font.extraBold, size),
  marginBottom: px(baseline(text.phrase) - baseline(size)),
});

const styles = StyleSheet.create({
  canvas: { ...canvas, overflow: 'hidden' },
  toBottom: { justifyContent: 'flex-end' },
  place: textOf(font.bold, text.place),
  phrase: textOf(font.extraBold, text.phrase),
  phraseLong: longPhrase(text.phraseLong),
  phraseLongest: longPhrase(text.phraseLongest),
  card: {
    position: 'absolute',
    left: px(editorial.poster.x),
    top: px(editorial.poster.y),
    width: cardWidth,
    height: posterHeight(cardWidth),
    borderRadius: posterGeom.cornerRadius * cardWidth,
    boxShadow: look.shadow,
  },
  sign: { alignItems: 'flex-start', gap: px(look.signGap), paddingRight: space.xs },
  kind: textOf(font.extraBold, text.kind),
  ribbon: textOf(font.bold, text.ribbon),
  credit: textOf(font.medium, look.credit),
  footer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  game: { ...textOf(font.extraBold, footer.game), flexShrink: 1 },
  domain: { fontFamily: font.medium },
  by: { ...textOf(font.medium, footer.by), textAlign: 'right' },
  byRoom: { maxWidth: px(footer.byMaxWidth) },
});

import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { CellRibbon } from '@/cards/CellRibbon';
import { StudyStars } from '@/cards/StudyStars';
import type { AlbumSlot } from '@/contract/album';
import type { CardGiftMark, Silhouette } from '@/contract/card';
import { CornerSeal } from '@/foundation/ui/CornerSeal';
import { FitText } from '@/foundation/ui/FitText';
import { HatchGrid } from '@/foundation/ui/HatchGrid';
import { Press } from '@/foundation/ui/Press';
import { usePressScale } from '@/foundation/ui/usePressScale';
import type { Translate } from '@/i18n/translate';
import { albumGrid, fit, hatchPlateStep, pressScale, radius, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { albumScreen, homeCall, study } from '@/tokens/screens';
import { cellFoot, initial } from './albumSlots';
import { CellFigure } from './CellFigure';

export type CellGoal = 'suggested' | 'chosen' | null;

type AlbumCellProps = {
  state: AlbumSlot['state'];
  side: number;
  name: string | null;
  silhouette: Silhouette | null;
  /** The album's colour. */
  ink: string;
  onPress?: () => void;
  /** Set if this creature is the player's goal, or suggested as one. */
  goal?: CellGoal;
  studyStep?: number | null;
  studyReady?: boolean;
  gift?: CardGiftMark | null;
};

/** One creature of an album: not found yet, found as a reconstruction, or as a real find. */
export const AlbumCell = memo(function AlbumCell(props: AlbumCellProps) {
  const { side, onPress } = props;
  const { t } = useTranslation();
  const press = usePressScale(pressScale);
  const label = cellLabel(t, props);
  if (!onPress) {
    return (
      <View accessible role="img" aria-label={label} style={{ width: side }}>
        <Drawn {...props} />
      </View>
    );
  }
  return (
    <Press
      {...press.handlers}
      label={label}
      drawnWidth={side}
      drawnHeight={side + cellFoot(side)}
      onPress={onPress}
    >
      <Animated.View style={[{ width: side }, press.style]}>
        <Drawn {...props} />
      </Animated.View>
    </Press>
  );
});

function cellLabel(t: Translate, { state, name, gift, goal }: AlbumCellProps): string {
  const suggested = goal === 'suggested' ? t('whereToLook.suggestedTag') : null;
  const from = state !== 'gray' && gift ? giftLabel(t, gift) : null;
  const who = state === 'gray' ? t('album.cell.unknown') : (name ?? '');
  return [who, from, suggested].filter((part) => part !== null).join('. ');
}

function giftLabel(t: Translate, { kind, from }: CardGiftMark): string {
  return kind === 'trade'
    ? t('trades.mark.a11y', { name: from ?? t('trades.mark.nameFallback') })
    : t('gifts.ribbon.a11y', { name: from ?? t('gifts.nameFallback') });
}

function Drawn(props: AlbumCellProps) {
  const { state, side, name, silhouette, ink, goal = null, gift, studyReady = false } = props;
  const { t } = useTranslation();
  const uri = resolveAssetUrl(silhouetteImageUrl(silhouette, side));
  const met = state !== 'gray';
  const look = looks[state];
  const marks = state === 'gold' ? colors.onConfirmed : colors.text;
  const studyStep = met ? (props.studyStep ?? 0) : 0;
  const hasFoot = cellFoot(side) > 0;
  const borderRadius = Math.min(radius.md, side / 4);
  return (
    <>
      <View style={[styles.square, look.square, { height: side, borderRadius }]}>
        {state === 'open' && (
          <HatchGrid size={side} color={colors.hatchPlate} step={hatchPlateStep} />
        )}
        <View style={[styles.figure, studyStep > 0 && styles.aboveStars]}>
          <CellFigure
            key={uri}
            uri={uri}
            side={side}
            ink={look.figure ?? ink}
            fallback={met ? initial(name) : null}
          />
        </View>
        {met && gift && <CellRibbon side={side} ink={marks} double={gift.kind === 'trade'} />}
        {studyStep > 0 && (
          <View style={styles.stars}>
            <StudyStars step={studyStep} size="sm" color={marks} />
          </View>
        )}
        {studyStep > 0 && studyReady && <View style={[styles.dot, { backgroundColor: marks }]} />}
        {state === 'gold' && hasFoot && (
          <CornerSeal icon="ribbon" ink={colors.confirmedInk} fill={colors.onConfirmed} />
        )}
        {goal && <View style={styles.goal} />}
      </View>
      {hasFoot && (
        <View style={styles.name}>
          {goal === 'suggested' ? (
            <View style={styles.hint}>
              <FitText style={styles.hintText} minScale={fit.minScale.chip} maxFontScale={1}>
                {t('whereToLook.suggestedTag')}
              </FitText>
            </View>
          ) : (
            met && <CellName ink={look.name}>{name?.trim() ?? ''}</CellName>
          )}
        </View>
      )}
    </>
  );
}

/** A name of several words can wrap to two lines. A single word shrinks instead of breaking. */
export function CellName({ ink, children }: { ink?: string; children: string }) {
  const words = /\s/.test(children);
  return (
    <FitText
      style={[styles.nameText, { color: ink }]}
      minScale={words ? fit.minScale.text : fit.minScale.chip}
      maxFontScale={1}
      maxLines={words ? 2 : undefined}
    >
      {children}
    </FitText>
  );
}

const { dot, inset } = study;
/** How far a name may extend beyond its cell without touching its neighbour. */
const nameReach = albumScreen.grid.gap / 2 - 1;

const styles = StyleSheet.create({
  square: { overflow: 'hidden' },
  gray: { backgroundColor: colors.surface },
  open: { backgroundColor: colors.surfaceMuted, boxShadow: depth.raised },
  gold: { backgroundColor: colors.confirmedInk, boxShadow: depth.raised },
  figure: StyleSheet.absoluteFill,
  aboveStars: { bottom: study.star.sm.star },
  stars: { position: 'absolute', left: 0, right: 0, bottom: inset, alignItems: 'center' },
  dot: {
    position: 'absolute',
    top: inset,
    left: inset,
    width: dot,
    height: dot,
    borderRadius: dot / 2,
  },
  goal: {
    ...StyleSheet.absoluteFill,
    borderRadius: radius.md,
    borderWidth: homeCall.goal.ring,
    borderColor: colors.action,
  },
  name: {
    height: albumGrid.nameSlot,
    marginTop: albumGrid.nameGap,
    marginHorizontal: -nameReach,
  },
  // The second line of a long name extends into the gap between the rows.
  nameText: { ...type.caption, lineHeight: 15, textAlign: 'center' },
  hint: {
    alignSelf: 'center',
    maxWidth: '100%',
    paddingHorizontal: space.sm,
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
  },
  hintText: { ...type.micro, color: colors.text, textAlign: 'center' },
});

const looks = {
  gray: { square: styles.gray, figure: colors.cellShadowInk, name: undefined },
  open: { square: styles.open, figure: null, name: colors.textBody },
  gold: { square: styles.gold, figure: colors.onConfirmed, name: colors.text },
};

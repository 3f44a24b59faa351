import { useRouter } from 'expo-router';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { rarityLevel } from '@/cards/cardFinish';
import { CellFigure } from '@/collection/album/CellFigure';
import type { WalkCard } from '@/contract/walks';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import type { RevealState } from '@/reveal/revealState';
import { usePopAt } from '@/reveal/usePopAt';
import { albumGrid, radius, space, summaryCellSide } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { walkSummary } from '@/tokens/screens';
import { creatureCells } from '../creatureCells';
import { rowStyles } from './rowStyles';

type Props = { cards: readonly WalkCard[]; width: number; state: RevealState };

/** The creatures that the player found for the first time. */
export function CreaturesRow({ cards, width, state }: Props) {
  const { t } = useTranslation();
  const { shown, more } = creatureCells(cards.length, width, summaryCellSide, space.sm);
  return (
    <View style={rowStyles.row}>
      <Text style={rowStyles.title}>{t('walkSummary.creatures', { count: cards.length })}</Text>
      <View style={styles.cells}>
        {cards.slice(0, shown).map((card, index) => (
          <CreatureCell key={card.id} card={card} index={index} state={state} />
        ))}
        {more > 0 && (
          <View style={styles.cell}>
            <Text style={styles.more} numberOfLines={1} fixed>
              {`+${more}`}
            </Text>
          </View>
        )}
      </View>
    </View>
  );
}

type CellProps = { card: WalkCard; index: number; state: RevealState };

const bright = 3;

function CreatureCell({ card, index, state }: CellProps) {
  const router = useRouter();
  const { id, name, silhouette, cardKind, finish } = card;
  const pop = usePopAt(state, (index + 1) * reveal.summaryRows.staggerMs);
  const uri = resolveAssetUrl(silhouetteImageUrl(silhouette, summaryCellSide));
  const level = rarityLevel(finish);
  const ring = level >= bright && {
    borderWidth: walkSummary.rareRing,
    borderColor: reveal.findGlow.ink[level - 1] ?? colors.text,
  };
  return (
    <Animated.View style={pop}>
      <Press
        label={name}
        drawnHeight={summaryCellSide}
        drawnWidth={summaryCellSide}
        onPress={() => router.navigate({ pathname: '/card/[id]', params: { id } })}
      >
        <View style={styles.cell}>
          <CellFigure
            uri={uri}
            side={summaryCellSide}
            ink={colors.text}
            fallback={name.trim().charAt(0).toUpperCase()}
          />
          {ring && <View style={[styles.ring, ring]} />}
          {cardKind === 'CONFIRMED' && (
            <View style={styles.seal}>
              <Icon name="ribbon" size={albumGrid.sealIcon} color={colors.onConfirmed} />
            </View>
          )}
        </View>
      </Press>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  cells: { flexDirection: 'row', gap: space.sm },
  cell: {
    width: summaryCellSide,
    height: summaryCellSide,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceMuted,
  },
  more: { ...type.tag, color: colors.textMuted },
  ring: { ...StyleSheet.absoluteFill, borderRadius: radius.sm, pointerEvents: 'none' },
  seal: {
    position: 'absolute',
    top: -space.xs,
    right: -space.xs,
    width: albumGrid.seal,
    height: albumGrid.seal,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: albumGrid.seal / 2,
    backgroundColor: colors.confirmedInk,
  },
});

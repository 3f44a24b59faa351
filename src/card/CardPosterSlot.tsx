import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { CardPoster } from '@/cards/CardPoster';
import { CardPosterSkeleton } from '@/cards/CardPosterSkeleton';
import { posterHeight } from '@/cards/posterGeometry';
import { FindCardSlot } from '@/find/reveal/FindCardSlot';
import { useAnnouncement } from '@/foundation/announce';
import { depth } from '@/tokens/palette';
import { posterGeom } from '@/tokens/posterTokens';
import { cardScreen } from '@/tokens/screens';
import type { CardScreenState } from './cardFrame';
import { SkeletonCrossfade } from './SkeletonCrossfade';

type Props = { state: CardScreenState; width: number; animate: boolean };

/** The card's poster, its skeleton while it loads, or an error. */
export const CardPosterSlot = memo(function CardPosterSlot({ state, width, animate }: Props) {
  const skeleton = <CardPosterSkeleton width={width} />;
  const box = {
    width,
    height: posterHeight(width),
    borderRadius: posterGeom.cornerRadius * width,
  };
  return (
    <View style={styles.slot}>
      {state.kind === 'loading' && skeleton}
      {state.kind === 'error' && <NoCardPlate gone={state.gone} width={width} />}
      {state.kind === 'ready' && (
        <SkeletonCrossfade animate={animate} placeholder={skeleton}>
          <View style={[styles.poster, box]}>
            <CardPoster {...state.frame.poster} width={width} />
          </View>
        </SkeletonCrossfade>
      )}
    </View>
  );
});

function NoCardPlate({ gone, width }: { gone: boolean; width: number }) {
  const { t } = useTranslation();
  const text = t(gone ? 'card.gone' : 'card.loadError');
  useAnnouncement(text);
  const slot = {
    kind: 'plate' as const,
    icon: gone ? ('albums-outline' as const) : ('cloud-offline-outline' as const),
    text,
    note: null,
  };
  return <FindCardSlot slot={slot} width={width} onOpenPoster={() => {}} />;
}

const styles = StyleSheet.create({
  slot: { alignItems: 'center', marginTop: cardScreen.posterTop },
  poster: { boxShadow: depth.modal },
});

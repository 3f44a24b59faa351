import { useNavigation } from 'expo-router';
import { memo, useCallback, useDeferredValue, useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CardPoster, type CardPosterProps } from '@/cards/CardPoster';
import { CardPosterSkeleton } from '@/cards/CardPosterSkeleton';
import { posterHeight } from '@/cards/posterGeometry';
import type { Card } from '@/contract/card';
import { FindAttribution } from '@/find/reveal/FindAttribution';
import { FindCardSlot } from '@/find/reveal/FindCardSlot';
import { useAnnouncement } from '@/foundation/announce';
import { useDeadDragDiag } from '@/foundation/touchDiag';
import { FadingScroll } from '@/foundation/ui/FadingScroll';
import { ScreenTitle, useTitleRef } from '@/foundation/ui/FocusScope';
import { Heading } from '@/foundation/ui/Heading';
import { Screen, useWayBack } from '@/foundation/ui/Screen';
import { Text } from '@/foundation/ui/Text';
import { useSharePoster } from '@/share/useSharePoster';
import { screenGutter } from '@/tokens/layout';
import { depth } from '@/tokens/palette';
import { posterGeom } from '@/tokens/posterTokens';
import { cardScreen } from '@/tokens/screens';
import { CardFrameRow } from './CardFrameRow';
import { CardScreenHeader } from './CardScreenHeader';
import { CardStateFade } from './CardStateFade';
import { cardBody } from './cardBodyStyles';
import { type CardScreenState, cardFrameOf } from './cardFrame';
import { isNoCard, useCard } from './cardQuery';
import { cardScreenPosterWidth } from './cardScreenPosterWidth';
import { PlaceCardDetail } from './PlaceCardDetail';
import { ReadingsPlate } from './ReadingsPlate';
import { RevealedCard } from './RevealedCard';
import { wholeCardOf } from './revealedCardResult';
import { stratumDetail } from './stratumDetail';

/** The detail screen of a card, for creatures, rocks and places. */
export function CardDetailScreen({ cardId }: { cardId: string }) {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const width = cardScreenPosterWidth(useWindowDimensions().width);
  const { data: card, state, refetch } = useCardState(cardId, width);
  const [animate] = useState(!card);
  const frame = state.kind === 'ready' ? state.frame : null;
  // When a card has just loaded, render its poster before the content below it.
  const cardBelow = useDeferredValue(card);

  const navigation = useNavigation();
  const title = frame?.poster.name ?? '';
  useEffect(() => navigation.setOptions({ title }), [navigation, title]);

  const { busy, share } = useSharePoster();
  const text = frame?.share;
  const onShare = () => {
    if (text) share({ source: 'card', cardId }, () => text);
  };
  const onRetry = useCallback(() => void refetch(), [refetch]);

  return (
    <Screen>
      <CardScreenHeader
        state={state}
        safeTop={insets.top}
        animate={animate}
        onBack={useWayBack()}
        onShare={onShare}
        shareBusy={busy}
      />
      <FadingScroll
        {...useDeadDragDiag('card')}
        contentContainerStyle={[
          styles.content,
          { paddingBottom: insets.bottom + cardScreen.bottomGap },
        ]}
      >
        <View
          {...(state.kind === 'loading' && {
            accessible: true,
            'aria-busy': true,
            'aria-label': t('common.loading'),
          })}
        >
          <ScreenTitle>
            <CardPosterSlot state={state} width={width} animate={animate} />
          </ScreenTitle>
          <FindAttribution text={frame?.attribution ?? null} />
          <CardFrameRow state={state} animate={animate} onRetry={onRetry} />
        </View>
        {cardBelow && (
          <View style={styles.body}>
            <CardBody card={cardBelow} />
          </View>
        )}
      </FadingScroll>
    </Screen>
  );
}

function useCardState(cardId: string, posterWidth: number) {
  const { t, i18n } = useTranslation();
  const { data, error, isFetching, refetch } = useCard(cardId);
  const failed = !data && (cardId === '' || (error !== null && !isFetching));
  const gone = cardId === '' || isNoCard(error);
  const state = useMemo((): CardScreenState => {
    if (data) return { kind: 'ready', frame: cardFrameOf(t, data, i18n.language, posterWidth) };
    return failed ? { kind: 'error', gone } : { kind: 'loading' };
  }, [data, t, i18n.language, posterWidth, failed, gone]);
  return { data, state, refetch };
}

function CardBody({ card }: { card: Card }) {
  const result = useMemo(() => wholeCardOf(card), [card]);
  if (card.track === 'PLACE') return <PlaceCardDetail detail={card} />;
  if (card.track === 'STRATUM') return <StratumCardDetail detail={card} />;
  return card.track === 'SPECIES' ? <RevealedCard result={result} layout="body" /> : null;
}

function StratumCardDetail({ detail: card }: { detail: Card }) {
  const { t, i18n } = useTranslation();
  const { name, interval, story, age, rows } = useMemo(
    () => stratumDetail(t, card, i18n.language),
    [t, card, i18n.language],
  );
  return (
    <View>
      <Heading style={cardBody.name}>{name}</Heading>
      {interval && <Text style={cardBody.subtitle}>{interval}</Text>}
      <Text style={cardBody.story}>{story}</Text>
      <View style={cardBody.plates}>
        <ReadingsPlate title={t('card.block.readings')} age={age} rows={rows} />
      </View>
    </View>
  );
}

type Props = { state: CardScreenState; width: number; animate: boolean };

/** The card's poster, its skeleton while it loads, or an error. */
const CardPosterSlot = memo(function CardPosterSlot({ state, width, animate }: Props) {
  const box = {
    width,
    height: posterHeight(width),
    borderRadius: posterGeom.cornerRadius * width,
  };
  return (
    <View style={styles.slot}>
      <CardStateFade state={state} animate={animate}>
        {(shown) => {
          if (shown.kind === 'loading') return <CardPosterSkeleton width={width} />;
          if (shown.kind === 'error') return <NoCardPlate gone={shown.gone} width={width} />;
          return (
            <View style={[styles.poster, box]}>
              <TitlePoster {...shown.frame.poster} width={width} />
            </View>
          );
        }}
      </CardStateFade>
    </View>
  );
});

/** Screen readers start here, since the heading with the name is at the lower edge of the window. */
const TitlePoster = (props: CardPosterProps) => <CardPoster {...props} ref={useTitleRef()} />;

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
  content: { paddingHorizontal: screenGutter },
  body: { marginTop: cardScreen.nameGap },
  slot: { alignItems: 'center', marginTop: cardScreen.posterTop },
  poster: { boxShadow: depth.modal },
});

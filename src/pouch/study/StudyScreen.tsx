import { useRouter } from 'expo-router';
import { type ReactNode, useEffect, useEffectEvent, useMemo, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { fadeTo, play } from '@/foundation/ui/motion';
import { Screen, useWayBack } from '@/foundation/ui/Screen';
import { useScreenBackKey } from '@/foundation/ui/useBackHandler';
import { usePouch } from '@/study/pouchQuery';
import { studySamples } from '@/study/seenRequestActions';
import { dropStudy } from '@/study/unseenStore';
import { duration } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { StudyScene } from './StudyScene';
import { lookUpStudy, type StudySource } from './useStudyRequest';

type Props = {
  cardId: string;
  /** The screen that opened this one, to return to. */
  from: 'card' | 'pouch';
  source: StudySource;
};

/** Studies creatures one after another while there are enough samples. */
export function StudyScreen({ cardId, from, source }: Props) {
  const router = useRouter();
  const [layers, setLayers] = useState([{ cardId, gen: 0 }]);
  const front = layers.at(-1) ?? { cardId, gen: 0 };

  const goBack = useWayBack('/pouch');
  const toPouch = () => (from === 'pouch' ? goBack() : router.replace('/pouch'));
  const toCard = () =>
    from === 'card' && front.cardId === cardId && router.canGoBack()
      ? goBack()
      : router.replace({ pathname: '/card/[id]', params: { id: front.cardId } });
  useScreenBackKey(goBack);

  return (
    <Screen>
      {layers.map((layer) => {
        const leaving = layer !== front;
        return (
          <SceneLayer
            key={layer.gen}
            first={layer.gen === 0}
            leaving={leaving}
            onLeft={() => setLayers((held) => held.filter(({ gen }) => gen !== layer.gen))}
          >
            <StudyScene
              cardId={layer.cardId}
              source={source}
              active={!leaving}
              onGone={goBack}
              onMore={(next) => setLayers([front, { cardId: next, gen: front.gen + 1 }])}
              onTray={toPouch}
              onCard={toCard}
              onMap={() => router.dismissTo('/')}
            />
          </SceneLayer>
        );
      })}
    </Screen>
  );
}

type LayerProps = { first: boolean; leaving: boolean; onLeft: () => void; children: ReactNode };

/** Fades in over the previous scene, which fades out. */
function SceneLayer({ first, leaving, onLeft, children }: LayerProps) {
  const [opacity] = useState(() => new Animated.Value(first ? 1 : 0));
  const left = useEffectEvent(onLeft);
  useEffect(() => {
    return play(fadeTo(opacity, leaving ? 0 : 1, duration.base), () => {
      if (leaving) left();
    });
  }, [leaving, opacity]);
  return (
    <Animated.View
      aria-hidden={leaving}
      style={[styles.layer, leaving && styles.leaving, { opacity }]}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, backgroundColor: colors.bg },
  leaving: { pointerEvents: 'none' },
});

type PouchStudyProps = { cardId: string; from: 'card' | 'pouch' };

/** Study screen for samples from the player's own pouch. */
export const PouchStudy = (props: PouchStudyProps) => (
  <StudyScreen {...props} source={usePouchStudySource()} />
);

/** Samples from the player's own pouch, refetched when the screen opens. */
function usePouchStudySource(): StudySource {
  const { data, isError, isFetching, refetch } = usePouch();
  const [refreshed, setRefreshed] = useState(false);
  useEffect(() => {
    void refetch().finally(() => setRefreshed(true));
  }, [refetch]);

  const settled = refreshed && !isFetching;
  return useMemo(
    () => ({
      lookup: (cardId) => lookUpStudy(cardId, { data, isError, settled }),
      run: studySamples,
      seen: dropStudy,
      reload: () => void refetch(),
    }),
    [data, isError, settled, refetch],
  );
}

import { type ComponentProps, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AutoScrollView } from '@/foundation/ui/AutoScrollView';
import { Screen } from '@/foundation/ui/Screen';
import { FindHeadline } from '@/reveal/FindHeadline';
import type { RevealState } from '@/reveal/revealState';
import { useTapToFinish } from '@/reveal/useTapToFinish';
import { useTimedCallbacks } from '@/reveal/useTimedCallbacks';
import { eventScreen, levelUpPlateHeight, space } from '@/tokens/layout';

type Props = {
  title: string;
  /** Maximum number of lines of the title. */
  lines?: ComponentProps<typeof FindHeadline>['lines'];
  /** The children begin with a text that belongs to the title. */
  hasCaption?: boolean;
  celebration?: ReturnType<typeof useCelebration>;
  /** Above the footer, once the celebration has reached it. */
  reward?: ReactNode;
  footer: ReactNode;
  children: ReactNode;
};

/** The frame of full-screen events. On a small screen, everything above the footer scrolls. */
export function EventFrame(props: Props) {
  const { title, lines, hasCaption, celebration, reward, footer, children } = props;
  const { top } = useSafeAreaInsets();
  return (
    <Screen>
      <View style={styles.body} {...celebration?.tap}>
        <AutoScrollView
          barPx={top}
          contentContainerStyle={[styles.content, { paddingTop: top + eventScreen.top }]}
        >
          <FindHeadline
            state={celebration?.state ?? 'still'}
            text={title}
            lines={lines}
            hasCaption={hasCaption}
          />
          {children}
        </AutoScrollView>
        {celebration && <View style={styles.reward}>{celebration.xpShown && reward}</View>}
        {footer}
      </View>
    </Screen>
  );
}

/** In milliseconds after the screen has opened. */
type Times = { rewardMs: number; endMs: number; skipFromMs?: number };

/** State of a celebration. A tap anywhere skips to its end. */
export function useCelebration({ rewardMs, endMs, skipFromMs = 0 }: Times) {
  const [state, setState] = useState<RevealState>('playing');
  const [xpShown, setXpShown] = useState(false);
  const [skippable, setSkippable] = useState(false);
  useTimedCallbacks([
    [skipFromMs, () => setSkippable(true)],
    [rewardMs, () => setXpShown(true)],
    [endMs, () => setState('finished')],
  ]);
  const skip = () => {
    setXpShown(true);
    setState('finished');
  };
  const playing = state === 'playing';
  return { state, playing, xpShown, tap: useTapToFinish(skip, playing && skippable) };
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  content: { paddingHorizontal: eventScreen.gutter },
  reward: {
    height: levelUpPlateHeight,
    marginTop: space.sm,
    marginBottom: space.lg,
    marginHorizontal: eventScreen.gutter,
  },
});

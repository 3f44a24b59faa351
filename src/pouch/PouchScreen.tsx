import { useEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  FlatList,
  type LayoutChangeEvent,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import type { PouchAnswer, PouchStack } from '@/contract/pouch';
import { useDeadDragDiag } from '@/foundation/touchDiag';
import { afterMount } from '@/foundation/ui/afterMount';
import { renderFadingScroll } from '@/foundation/ui/FadingScroll';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Screen } from '@/foundation/ui/Screen';
import { ScreenFooter } from '@/foundation/ui/ScreenFooter';
import { useTimeout } from '@/foundation/useTimeout';
import { usePouch } from '@/study/pouchQuery';
import {
  firstReadyStack,
  type PouchStudyItem,
  pouchMainKey,
  pouchStudyItems,
  pouchStudyOn,
  pouchStudyOrder,
} from '@/study/studyOrder';
import { eventScreen, screenGutter } from '@/tokens/layout';
import { PouchHead, StudyHead } from './PouchHead';
import { PouchSheets, usePouchGiving } from './PouchSheets';
import { PouchTrades } from './PouchTrades';
import { StudyItem, useFolding, usePouchWays } from './StudyItem';
import { stackColumnWidth } from './StudyStackRow';

type Props = {
  /** The player came to put a sample on the trade shelf. */
  forTrade?: boolean;
};

/** The player's pouch: stones to clean, and samples to study or give. */
export function PouchScreen({ forTrade = false }: Props) {
  const { t } = useTranslation();
  const diag = useDeadDragDiag('pouch');
  const columnWidth = stackColumnWidth(useWindowDimensions().width);
  const { data, status, refetch } = usePouch();
  const pouch = data?.pouch ?? null;
  const failed = status === 'error' && !data;
  const ways = usePouchWays();
  const full = useFolding();
  const { lines, sheet, close } = usePouchGiving(pouch, forTrade);
  const pins = usePins(pouch?.samples);
  const samplesFirst = useSamplesFirst(forTrade, pouch !== null);

  const studyOn = !pouch || pouchStudyOn(pouch);
  const samples = pouch ? (pouch.samples ?? []) : null;
  const items = useMemo(
    () => (studyOn && !failed ? pouchStudyItems(samples, full.isSeen, pins) : []),
    [studyOn, failed, samples, full.isSeen, pins],
  );

  return (
    <Screen title={t('home.tray.title')}>
      <FlatList
        {...diag}
        ref={samplesFirst.list}
        data={items}
        renderItem={({ item }) => (
          <StudyItem item={item} full={full} columnWidth={columnWidth} ways={ways} giving={lines} />
        )}
        keyExtractor={({ key }) => key}
        initialNumToRender={8}
        windowSize={7}
        renderScrollComponent={renderFadingScroll}
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          <>
            <View onLayout={samplesFirst.onAbove}>
              <PouchHead pouch={pouch} failed={failed} onOpenStone={ways.openStone} />
              <PouchTrades pouch={pouch} />
            </View>
            {studyOn && <StudyHead readyCount={pouch?.readyCount ?? 0} />}
          </>
        }
      />
      <PouchFooter pouch={pouch} failed={failed} ways={ways} onRetry={() => void refetch()} />
      <PouchSheets sheet={sheet} onClose={close} />
    </Screen>
  );
}

/** Rows keep the order that they had when the screen was opened. */
function usePins(stacks: readonly PouchStack[] | undefined): readonly string[] | null {
  const [memory, setMemory] = useState<{ of?: typeof stacks; pins: string[] | null }>({
    pins: null,
  });
  if (!stacks || stacks === memory.of) return memory.pins;
  const pins = pouchStudyOrder(stacks, memory.pins);
  setMemory({ of: stacks, pins });
  return pins;
}

/**
 * Scrolls to the samples if the player came to give one. On small phones the stones would fill the
 * screen.
 */
function useSamplesFirst(wanted: boolean, isRead: boolean) {
  const list = useRef<FlatList<PouchStudyItem>>(null);
  const place = useRef(0);
  const isDue = useRef(wanted);
  const show = () =>
    afterMount(() => list.current?.scrollToOffset({ offset: place.current, animated: false }));

  // The list is long enough to scroll only after the samples have loaded.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only once
  useEffect(() => {
    if (isRead && isDue.current) show();
  }, [isRead]);
  useTimeout(
    () => {
      isDue.current = false;
    },
    isRead ? settlesMs : null,
  );

  return {
    list,
    /** Attach to the content above the samples. */
    onAbove: ({ nativeEvent }: LayoutChangeEvent) => {
      place.current = nativeEvent.layout.height;
      if (isDue.current) show();
    },
  };
}

/** Texts that measure themselves may still change the position. */
const settlesMs = 500;

type PouchFooterProps = {
  pouch: PouchAnswer | null;
  failed: boolean;
  ways: ReturnType<typeof usePouchWays>;
  onRetry: () => void;
};

/** The button for the next useful action, and a link to the collected minerals. */
function PouchFooter({ pouch, failed, ways, onRetry }: PouchFooterProps) {
  const { t } = useTranslation();
  const stone = pouch?.stones[0];
  const ready = firstReadyStack(pouch);
  const keys = {
    retry: <KeyButton label={t('home.tray.retry')} onPress={onRetry} />,
    wait: <KeyButton label={t('home.stone.open')} waiting onPress={() => {}} />,
    openStone: stone && (
      <KeyButton label={t('home.stone.open')} onPress={() => ways.openStone(stone.id)} />
    ),
    study: ready && (
      <KeyButton
        label={t('study.pouch.openFirst', { name: ready.name })}
        onPress={() => ways.study(ready.cardId)}
      />
    ),
    toMap: <KeyButton label={t('home.tray.toMap')} icon="map" onPress={ways.toMap} />,
  };
  return (
    <ScreenFooter style={styles.footer}>
      {keys[pouchMainKey(pouch, failed)]}
      <KeyButton
        variant="secondary"
        label={t('home.tray.toShelf')}
        icon="diamond-outline"
        onPress={ways.toShelf}
      />
    </ScreenFooter>
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: screenGutter, paddingBottom: eventScreen.minFooterGap },
  footer: {
    paddingHorizontal: screenGutter,
    paddingTop: eventScreen.minFooterGap,
    gap: eventScreen.keysGap,
  },
});

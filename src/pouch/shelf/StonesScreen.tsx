import { useLocalSearchParams, useRouter } from 'expo-router';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { albumScreenCellSide } from '@/collection/album/albumSlots';
import { BranchNote, BranchRetry } from '@/collection/branch/BranchStatus';
import type { StoneCollectionAnswer } from '@/contract/pouch';
import { useDeadDragDiag } from '@/foundation/touchDiag';
import { renderFadingScroll } from '@/foundation/ui/FadingScroll';
import { Heading } from '@/foundation/ui/Heading';
import { Screen } from '@/foundation/ui/Screen';
import { SharedFontSize } from '@/foundation/ui/SharedFontSize';
import { Text } from '@/foundation/ui/Text';
import { useLang } from '@/i18n/localeStore';
import { useStoneCollection } from '@/study/pouchQuery';
import { usePouchStatus } from '@/study/usePouchStatus';
import { duration, fit, screenGutter, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { albumScreen, cardScreen } from '@/tokens/screens';
import { MineralSheet, type MineralSheetItem } from './MineralSheet';
import { junkIcon, MINERAL_ICON, ShelfCell } from './ShelfCell';
import { StonesCover } from './StonesCover';
import { entryOfItem, loadingShelves, type ShelfEntry, shelfEntries } from './shelfEntries';

const glyphs = { mineral: MINERAL_ICON, junk: junkIcon } as const;

/** The minerals and junk items from the stones that the player has opened. */
export function StonesScreen() {
  const { t } = useTranslation();
  const lang = useLang();
  const router = useRouter();
  const { focus } = useLocalSearchParams<{ focus?: string }>();
  const { bottom } = useSafeAreaInsets();
  const side = albumScreenCellSide(useWindowDimensions().width);
  const diag = useDeadDragDiag('stones');
  const { data, status, refetch } = useStoneCollection();
  const stones = data?.stones ?? null;
  const failed = status === 'error' && !data;
  const pouchStatus = usePouchStatus(stones?.pouch ?? null);

  const entries = useMemo(() => {
    if (stones) return shelfEntries(t, lang, stones, glyphs);
    return data || failed ? [] : loadingShelves;
  }, [t, lang, stones, data, failed]);
  const scroll = useFocusScroll<ShelfEntry>(entryOfItem(entries, focus));

  const items = useMemo(() => sheetItems(stones), [stones]);
  const [sheetItem, setSheetItem] = useState<MineralSheetItem | null>(null);
  const show = useCallback((id: string) => setSheetItem(items.get(id) ?? null), [items]);

  const drawEntry = useCallback(
    ({ item }: { item: ShelfEntry }) =>
      item.type === 'section' ? (
        <SectionHead title={item.title} count={item.count} hint={item.hint} first={item.first} />
      ) : (
        <View style={[styles.row, item.first && styles.firstRow]}>
          <SharedFontSize>
            {item.cells.map((content, place) => (
              <ShelfCell
                // biome-ignore lint/suspicious/noArrayIndexKey: cells never move
                key={place}
                side={side}
                content={content}
                onPress={show}
                marked={content.kind === 'found' && content.id === focus}
              />
            ))}
          </SharedFontSize>
        </View>
      ),
    [side, show, focus],
  );

  return (
    <Screen title={t('home.shelf.stones')}>
      <FlatList
        renderScrollComponent={renderFadingScroll}
        {...diag}
        {...scroll}
        data={entries}
        renderItem={drawEntry}
        keyExtractor={({ key }) => key}
        initialNumToRender={8}
        windowSize={7}
        contentContainerStyle={[styles.list, { paddingBottom: bottom + cardScreen.bottomGap }]}
        ListHeaderComponent={
          <>
            <StonesCover
              pouch={stones?.pouch ?? null}
              failed={failed}
              status={pouchStatus}
              count={stones?.pouch ? t('home.tray.count', stones.pouch) : ''}
              onPress={() => router.navigate('/pouch')}
            />
            {stones && entries.length === 0 && (
              <View style={styles.under}>
                <BranchNote text={t('home.shelf.empty')} />
              </View>
            )}
            {failed && (
              <View style={styles.under}>
                <BranchRetry
                  label={t('home.tray.retry')}
                  said={t('home.shelf.error')}
                  onRetry={() => void refetch()}
                />
              </View>
            )}
          </>
        }
      />
      <MineralSheet item={sheetItem} onClose={() => setSheetItem(null)} />
    </Screen>
  );
}

/** The items that have a details sheet, by id. */
function sheetItems(stones: StoneCollectionAnswer | null): Map<string, MineralSheetItem> {
  const minerals = stones?.shelves.flatMap((shelf) => shelf.minerals) ?? [];
  return new Map<string, MineralSheetItem>([
    ...minerals
      .filter(({ found }) => found)
      .map((mineral) => [mineral.id, { kind: 'mineral', mineral }] as const),
    ...(stones?.junk.items ?? []).map((junk) => [junk.id, { kind: 'junk', junk }] as const),
  ]);
}

type SectionProps = Omit<Extract<ShelfEntry, { type: 'section' }>, 'type' | 'key'>;

function SectionHead({ title, count, hint, first }: SectionProps) {
  return (
    <View style={[styles.section, first && styles.firstSection]}>
      <View style={styles.head}>
        <Heading style={styles.title} slotStyle={styles.titleSlot} fit={titleFit}>
          {title}
        </Heading>
        <Text style={styles.count} numberOfLines={1}>
          {count}
        </Text>
      </View>
      {hint !== null && <Text style={styles.hint}>{hint}</Text>}
    </View>
  );
}

const titleFit = { minScale: fit.minScale.chip };

const { gridTop, sectionGap, sectionTitleGap, grid } = albumScreen;

const viewPosition = 0.4;

/** Scrolls once to an item, as soon as the list contains it. */
function useFocusScroll<Entry>(index: number) {
  const list = useRef<FlatList<Entry>>(null);
  const done = useRef(false);
  const scroll = (to: number) => list.current?.scrollToIndex({ index: to, viewPosition });

  // biome-ignore lint/correctness/useExhaustiveDependencies: scrolls only when the index changes
  useEffect(() => {
    if (index < 0 || done.current) return;
    const timer = setTimeout(() => {
      done.current = true;
      scroll(index);
    }, duration.base);
    return () => clearTimeout(timer);
  }, [index]);

  return {
    ref: list,
    // Rows further down have no layout yet: scroll near the row first, then to it.
    onScrollToIndexFailed: (missed: { index: number; averageItemLength: number }) => {
      list.current?.scrollToOffset({ offset: missed.index * missed.averageItemLength });
      setTimeout(() => scroll(missed.index), duration.base);
    },
  };
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: screenGutter },
  under: { marginTop: gridTop },
  section: { marginTop: sectionGap, marginBottom: sectionTitleGap },
  firstSection: { marginTop: gridTop },
  head: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    gap: space.md,
  },
  title: { ...type.subtitle, color: colors.text },
  titleSlot: { flex: 1 },
  count: { ...type.tag, flexShrink: 0, color: colors.text, fontVariant: ['tabular-nums'] },
  hint: { ...type.caption, color: colors.textMuted },
  row: { flexDirection: 'row', gap: grid.gap, marginBottom: grid.rowGap },
  firstRow: { marginTop: gridTop },
});

import { useIsFocused } from 'expo-router';
import { useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { Badge } from '@/contract/badges';
import { useAnnouncement } from '@/foundation/announce';
import { renderFadingScroll } from '@/foundation/ui/FadingScroll';
import { Heading } from '@/foundation/ui/Heading';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { useFontScale } from '@/foundation/ui/useFontScale';
import type { Translate } from '@/i18n/translate';
import { screenGutter, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { albumScreen, badgesScreen } from '@/tokens/screens';
import { BadgeSheet } from './BadgeSheet';
import { BadgesCover, type BadgesCoverState } from './BadgesCover';
import { BadgeTile, BadgeTilePlaceholder } from './BadgeTile';
import { shownBadges } from './badgeCatalogue';
import { badgeHeadSpace, badgeRowPlaces, badgeTileHeight, badgeTileWidth } from './badgeGridLayout';
import { type BadgeGridRow, badgeGridRows, badgesCount, nearestGoal } from './badgeLists';
import { useBadges } from './badgesQuery';
import { useBadgeInView } from './useBadgeInView';
import { useBadgeRises } from './useBadgeRises';
import { useNewBadges } from './useNewBadges';

const { grid } = badgesScreen;

/** The badges track of the album tab. */
export function BadgesScreen() {
  const { t } = useTranslation();
  const { width: windowWidth } = useWindowDimensions();
  const scale = useFontScale();
  const inView = useIsFocused();
  const { data, isError, refetch } = useBadges();
  const badges = useMemo(() => (data ? shownBadges(data.badges) : null), [data]);
  const failed = badges === null && isError;
  useAnnouncement(inView && failed ? t('badges.loadError') : null);

  const fresh = useNewBadges(badges, inView);
  const { rises, risen } = useBadgeRises(badges, inView);
  const [open, setOpen] = useState<Badge | null>(null);

  const rows = useMemo(() => (badges ? badgeGridRows(badges, grid.columns) : []), [badges]);
  const places = useMemo(() => badgeRowPlaces(rows, scale), [rows, scale]);
  const cover = useMemo(() => coverOf(t, badges, failed), [t, badges, failed]);
  const { list, handlers } = useBadgeInView(rows, places, scale);
  const width = badgeTileWidth(windowWidth);
  const height = badgeTileHeight(scale);

  const renderRow = useCallback(
    ({ item }: { item: BadgeGridRow }) =>
      item.kind === 'header' ? (
        <SectionTitle section={item.section} scale={scale} />
      ) : (
        <View style={[styles.row, !item.first && styles.nextRow]}>
          {item.items.map((badge) => (
            <BadgeTile
              key={badge.key}
              badge={badge}
              width={width}
              height={height}
              scale={scale}
              isNew={fresh.has(badge.key) || risen.has(badge.key)}
              rise={rises?.get(badge.key)}
              onPress={setOpen}
            />
          ))}
        </View>
      ),
    [width, height, scale, fresh, rises, risen],
  );

  return (
    <>
      <FlatList
        renderScrollComponent={renderFadingScroll}
        {...handlers}
        ref={list}
        data={rows}
        keyExtractor={({ key }) => key}
        renderItem={renderRow}
        getItemLayout={(_, index) => ({ index, ...(places[index] ?? { offset: 0, length: 0 }) })}
        initialNumToRender={10}
        windowSize={7}
        ListHeaderComponent={
          <View style={styles.head}>
            <BadgesCover state={cover} onPress={setOpen} />
            <View style={{ height: badgeHeadSpace(rows, scale) }} />
          </View>
        }
        ListEmptyComponent={
          <>
            {failed && (
              <KeyButton
                variant="secondary"
                label={t('collection.retry')}
                onPress={() => void refetch()}
              />
            )}
            {!badges && !failed && <Placeholders width={width} height={height} />}
          </>
        }
        contentContainerStyle={styles.content}
      />
      {open && <BadgeSheet badge={open} onClose={() => setOpen(null)} />}
    </>
  );
}

function coverOf(t: Translate, badges: readonly Badge[] | null, failed: boolean): BadgesCoverState {
  if (!badges)
    return failed ? { kind: 'message', text: t('badges.loadError') } : { kind: 'loading' };
  if (badges.length === 0) return { kind: 'message', text: t('badges.empty') };
  const goal = nearestGoal(badges) ?? { badge: null, allDone: false };
  return { kind: 'goal', ...goal, ...badgesCount(badges) };
}

type SectionProps = Pick<Extract<BadgeGridRow, { kind: 'header' }>, 'section'> & { scale: number };

function SectionTitle({ section, scale }: SectionProps) {
  const { t } = useTranslation();
  return (
    <View style={styles.section}>
      <View style={{ height: lineHeight.subtitle * scale }}>
        <Heading numberOfLines={1} style={styles.sectionTitle}>
          {t(`badges.line.${section}`)}
        </Heading>
      </View>
    </View>
  );
}

function Placeholders(size: { width: number; height: number }) {
  return Array.from({ length: badgesScreen.loadingTiles / grid.columns }, (_, row) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: placeholders are identical
    <View key={row} style={[styles.row, row > 0 && styles.nextRow]}>
      {Array.from({ length: grid.columns }, (_, column) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: placeholders are identical
        <BadgeTilePlaceholder key={column} {...size} />
      ))}
    </View>
  ));
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: screenGutter, paddingBottom: space.lg },
  head: { paddingTop: albumScreen.bodyTop },
  section: { paddingTop: badgesScreen.sectionGap, paddingBottom: badgesScreen.sectionTitleGap },
  sectionTitle: { ...type.subtitle, color: colors.text },
  row: { flexDirection: 'row', gap: grid.gap },
  nextRow: { marginTop: grid.rowGap },
});

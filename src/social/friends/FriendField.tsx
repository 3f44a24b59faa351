import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { GiftGenusFigure } from '@/collection/album/GiftGenusFigure';
import type { FriendNeed } from '@/contract/gifts';
import { useAnnouncement } from '@/foundation/announce';
import { renderScroll } from '@/foundation/ui/FadingScroll';
import { FitText } from '@/foundation/ui/FitText';
import { Press } from '@/foundation/ui/Press';
import type { SheetScrollGuard } from '@/foundation/ui/sheetScrollGuard';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { albumRowCover, radius, screenGutter, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { gifts } from '@/tokens/screens';
import { LoadErrorPlate } from '../LoadErrorPlate';
import {
  FRIEND_NAME_LINES,
  friendFieldHeight,
  friendTileHeight,
  friendTileWidth,
  tileBleed,
  useTileNameFit,
} from './useTileNameFit';

type Props = {
  /** Null until loaded. */
  needs: readonly FriendNeed[] | null;
  /** The friend's name. */
  name: string;
  failed: boolean;
  guard: SheetScrollGuard;
  onRetry: () => void;
  onPick: (need: FriendNeed) => void;
};

const { columns, rows, tileGap, tilePad, noneLines } = gifts.friend;
const noNames: string[] = [];

/**
 * The creatures that the player can give to a friend. Its height does not depend on their number.
 */
export function FriendField({ needs, name, failed, guard, onRetry, onPick }: Props) {
  const scale = useFontScale();
  const width = friendTileWidth(useWindowDimensions().width - 2 * screenGutter);
  const height = friendTileHeight(scale);
  const fieldHeight = friendFieldHeight(scale);
  const names = needs?.map(({ genus }) => genus.name) ?? noNames;
  const { size, measure } = useTileNameFit(names, width - 2 * (tilePad - tileBleed), scale);
  if (failed) {
    return (
      <View style={styles.field}>
        <LoadErrorPlate height={fieldHeight} onRetry={onRetry} />
      </View>
    );
  }
  return (
    <View style={[styles.field, { height: fieldHeight }]}>
      {!needs && <Placeholders width={width} height={height} />}
      {needs?.length === 0 && <Nothing name={name} />}
      {needs && needs.length > 0 && (
        <FlatList
          renderScrollComponent={renderScroll}
          {...guard.scrollProps}
          data={needs}
          extraData={size}
          renderItem={({ item }) => (
            <FriendTile
              need={item}
              width={width}
              height={height}
              scale={scale}
              nameSize={size}
              onPress={onPick}
            />
          )}
          keyExtractor={({ cardId }) => cardId}
          numColumns={columns}
          initialNumToRender={columns * (rows + 1)}
          windowSize={5}
          nestedScrollEnabled
          bounces={false}
          showsVerticalScrollIndicator={false}
          columnWrapperStyle={styles.row}
          contentContainerStyle={styles.rows}
        />
      )}
      {measure}
    </View>
  );
}

function Nothing({ name }: { name: string }) {
  const { t } = useTranslation();
  const text = t('gifts.friend.none', { name });
  useAnnouncement(text);
  return (
    <View style={styles.nothing}>
      <Text style={styles.none} numberOfLines={noneLines}>
        {text}
      </Text>
    </View>
  );
}

const Placeholders = (size: { width: number; height: number }) => (
  <View style={styles.row} aria-busy>
    {Array.from({ length: columns }, (_, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: placeholders never move
      <View key={place} style={[styles.placeholder, size]}>
        <View style={styles.figure} />
        <View style={styles.bar} />
      </View>
    ))}
  </View>
);

type FriendTileProps = {
  need: FriendNeed;
  width: number;
  height: number;
  /** The font scale. */
  scale: number;
  /** Font size of the name, the same on all tiles. */
  nameSize: number;
  onPress: (need: FriendNeed) => void;
};

/** "станет золотой" has to fit at a large font size. */
const goldMinScale = 0.6;

const FriendTile = memo(function FriendTile(props: FriendTileProps) {
  const { need, width, height, scale, nameSize, onPress } = props;
  const { t } = useTranslation();
  const { name } = need.genus;
  const gold = need.level === 'gold' ? t('gifts.friend.makesGold') : null;
  const line = lineHeight.caption * scale;
  return (
    <Press
      label={gold ? `${name}, ${gold}` : name}
      lightens
      style={[styles.tile, { width, height }]}
      onPress={() => onPress(need)}
    >
      <GiftGenusFigure genus={need.genus} />
      <View style={[styles.name, { height: FRIEND_NAME_LINES * line }]}>
        <Text
          fixed
          numberOfLines={FRIEND_NAME_LINES}
          style={[styles.nameText, { fontSize: nameSize, lineHeight: line }]}
        >
          {name}
        </Text>
      </View>
      <View style={[styles.gold, { height: line }]}>
        {gold && (
          <FitText style={styles.goldText} minScale={goldMinScale}>
            {gold}
          </FitText>
        )}
      </View>
    </Press>
  );
});

const styles = StyleSheet.create({
  // In a low window, the tiles scroll, and the button below stays in view.
  field: { flexShrink: 1, marginTop: space.md, marginBottom: space.sm, overflow: 'hidden' },
  row: { flexDirection: 'row', gap: tileGap },
  rows: { gap: tileGap },
  nothing: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: space.lg },
  none: { ...type.body, color: colors.textBody, textAlign: 'center' },
  placeholder: {
    alignItems: 'center',
    gap: space.sm,
    padding: tilePad,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
  },
  figure: {
    width: albumRowCover,
    height: albumRowCover,
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceHigh,
  },
  bar: {
    alignSelf: 'stretch',
    height: type.caption.fontSize,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceHigh,
  },
  tile: {
    alignItems: 'center',
    justifyContent: 'flex-start',
    padding: gifts.friend.tilePad,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
  },
  name: { alignSelf: 'stretch', marginTop: space.xs, marginHorizontal: -tileBleed },
  nameText: { ...type.caption, color: colors.text, textAlign: 'center' },
  gold: { alignSelf: 'stretch', marginHorizontal: -tileBleed },
  goldText: { ...type.caption, color: colors.confirmedInk, textAlign: 'center' },
});

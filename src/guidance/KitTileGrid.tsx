import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { StarterKitItem, StarterKitItemId } from '@/contract/guidance';
import { CornerSeal } from '@/foundation/ui/CornerSeal';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Press } from '@/foundation/ui/Press';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { LookGlyph } from '@/scanner/LookGlyph';
import { radius, summaryCellSide } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { starterKit } from '@/tokens/screens';
import { kitItemIcon, kitItemTextId } from './starterKit';

const { columns, gap, pad, icon, nameGap, nameLines, ring } = starterKit.tile;
const KIT_GRID_ROWS = 2;

const kitTileWidth = (gridWidth: number): number =>
  Math.floor((gridWidth - (columns - 1) * gap) / columns);

const nameHeight = (scale: number) => nameLines * lineHeight.caption * scale;
const kitTileHeight = (scale: number) => 2 * pad + icon + nameGap + nameHeight(scale);

/** Height for all rows, independent of the number of goals. */
const kitGridHeight = (scale: number) =>
  KIT_GRID_ROWS * kitTileHeight(scale) + (KIT_GRID_ROWS - 1) * gap;

type GridProps = {
  items: readonly StarterKitItem[];
  width: number;
  selectedId?: string | null;
  /** Without it, the tiles cannot be pressed. */
  onSelect?: (id: StarterKitItem['id']) => void;
};

/** The first goals in two rows. */
export function KitTileGrid({ items, width, selectedId = null, onSelect }: GridProps) {
  const minHeight = kitGridHeight(useFontScale());
  return (
    <View style={[styles.grid, { width, minHeight }]}>
      {items.slice(0, KIT_GRID_ROWS * columns).map((item) => (
        <KitTile
          key={item.id}
          item={item}
          width={kitTileWidth(width)}
          selected={item.id === selectedId}
          onSelect={onSelect}
        />
      ))}
    </View>
  );
}

type TileProps = Pick<GridProps, 'onSelect'> & {
  item: StarterKitItem;
  width: number;
  selected: boolean;
};

function KitTile({ item, width, selected, onSelect }: TileProps) {
  const { t } = useTranslation();
  const height = nameHeight(useFontScale());
  const { id, done } = item;
  const step = kitItemTextId(item);
  const title = t(`starterKit.item.${step}.name`);
  const hint = t(`starterKit.item.${step}.hint`);
  const label = done
    ? t('starterKit.itemDone', { title })
    : t('starterKit.tileA11y', { title, hint });
  const undoneInk = selected ? colors.text : colors.textMuted;
  const ink = done ? colors.plateKnockout : undoneInk;
  const face = (
    <View style={[styles.tile, done && styles.doneTile, { width }]}>
      <View style={styles.glyph}>
        <KitItemGlyph id={step} done={done} size={icon} color={ink} />
      </View>
      <FitWrapText
        style={[styles.name, { color: ink }]}
        lines={nameLines}
        height={height}
        slotStyle={[styles.nameSlot, { height }]}
      >
        {title}
      </FitWrapText>
      {done && <CornerSeal icon="checkmark" />}
      {selected && !done && <View style={styles.ring} />}
    </View>
  );
  if (done || !onSelect) {
    return (
      <View accessible aria-label={label}>
        {face}
      </View>
    );
  }
  return (
    <Press label={label} aria-selected={selected} onPress={() => onSelect(id)}>
      {face}
    </Press>
  );
}

type GlyphProps = { id: StarterKitItemId; done: boolean; size: number; color: string };

const KitItemGlyph = ({ id, done, ...look }: GlyphProps) => (
  <LookGlyph glyph={kitItemIcon(id, done)} {...look} />
);

/** A goal in the size of a cell in a summary. */
export function KitMiniTile({ item }: { item: StarterKitItem }) {
  const { done } = item;
  return (
    <View style={[styles.mini, done && styles.doneTile]}>
      <KitItemGlyph
        id={kitItemTextId(item)}
        done={done}
        size={starterKit.miniIcon}
        color={done ? colors.plateKnockout : colors.textMuted}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap },
  tile: {
    alignItems: 'center',
    padding: pad,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
  },
  doneTile: { backgroundColor: colors.text },
  // The two icon fonts have different line heights.
  glyph: { height: icon, justifyContent: 'center' },
  // As wide as the tile, not as the text: otherwise the text would be fitted again each time it
  // shrinks.
  nameSlot: { alignSelf: 'stretch', marginTop: nameGap, justifyContent: 'center' },
  name: { ...type.caption, textAlign: 'center' },
  ring: {
    ...StyleSheet.absoluteFill,
    borderRadius: radius.md,
    borderWidth: ring,
    borderColor: colors.text,
    pointerEvents: 'none',
  },
  mini: {
    width: summaryCellSide,
    height: summaryCellSide,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceMuted,
  },
});

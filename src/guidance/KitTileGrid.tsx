import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { StarterKitItem } from '@/contract/guidance';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Press } from '@/foundation/ui/Press';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { LookGlyph } from '@/scanner/LookGlyph';
import { fit, radius, summaryCellSide } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { starterKit } from '@/tokens/screens';
import { CornerSeal } from './CornerSeal';
import { kitItemIcon, kitItemTextId } from './starterKit';

const { columns, gap, pad, icon, nameGap, nameLines, ring } = starterKit.tile;
const rows = 2;

type GridProps = {
  items: readonly StarterKitItem[];
  width: number;
  selectedId?: string | null;
  /** Without it the tiles are only seen. */
  onSelect?: (id: StarterKitItem['id']) => void;
};

/** The first goals, two rows of them. */
export function KitTileGrid({ items, width, selectedId = null, onSelect }: GridProps) {
  const tileWidth = Math.floor((width - (columns - 1) * gap) / columns);
  const minHeight = rows * (2 * pad + icon + nameGap + useNameHeight()) + (rows - 1) * gap;
  return (
    <View style={[styles.grid, { width, minHeight }]}>
      {items.slice(0, rows * columns).map((item) => (
        <KitTile
          key={item.id}
          item={item}
          width={tileWidth}
          selected={item.id === selectedId}
          onSelect={onSelect}
        />
      ))}
    </View>
  );
}

const useNameHeight = () => nameLines * lineHeight.caption * useFontScale();

type TileProps = Pick<GridProps, 'onSelect'> & {
  item: StarterKitItem;
  width: number;
  selected: boolean;
};

function KitTile({ item, width, selected, onSelect }: TileProps) {
  const { t } = useTranslation();
  const nameHeight = useNameHeight();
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
        <LookGlyph glyph={kitItemIcon(step, done)} size={icon} color={ink} />
      </View>
      <FitWrapText
        style={[styles.name, { color: ink }]}
        lines={nameLines}
        minScale={fit.minScale.text}
        height={nameHeight}
        slotStyle={[styles.nameSlot, { height: nameHeight }]}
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

/** A goal as small as a cell of a summary. */
export function KitMiniTile({ item }: { item: StarterKitItem }) {
  const { done } = item;
  return (
    <View style={[styles.mini, done && styles.doneTile]}>
      <LookGlyph
        glyph={kitItemIcon(kitItemTextId(item), done)}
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
  // The letters of the two icon fonts differ in height.
  glyph: { height: icon, justifyContent: 'center' },
  nameSlot: { marginTop: nameGap, alignItems: 'center' },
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

import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { CellName } from '@/collection/album/AlbumCell';
import { AlbumSegStrip } from '@/collection/SegStrip';
import { Icon } from '@/foundation/ui/Icon';
import type { MaterialIconName } from '@/foundation/ui/iconNames';
import { isMaterialIconName, MaterialIcon } from '@/foundation/ui/MaterialIcon';
import { Press } from '@/foundation/ui/Press';
import { albumGrid, radius, stroke } from '@/tokens/layout';
import { colors, depth } from '@/tokens/palette';
import { albumScreen, homeCall } from '@/tokens/screens';
import type { ShelfCellContent } from './shelfEntries';

type Props = {
  side: number;
  content: ShelfCellContent;
  onPress?: (id: string) => void;
  /** The item that the player came to see. */
  marked?: boolean;
};

export const ShelfCell = memo(function ShelfCell(props: Props) {
  const { side, content, onPress, marked = false } = props;
  const { t } = useTranslation();
  const drawn = <Drawn side={side} content={content} marked={marked} />;
  if (content.kind === 'found' && onPress) {
    return (
      <Press
        label={content.name}
        drawnWidth={side}
        drawnHeight={side + albumGrid.nameGap + albumGrid.nameSlot}
        style={{ width: side }}
        onPress={() => onPress(content.id)}
      >
        {drawn}
      </Press>
    );
  }
  if (content.kind === 'stub') return <View style={{ width: side }}>{drawn}</View>;
  const label = content.kind === 'found' ? content.name : t('home.shelf.lockedA11y');
  return (
    <View accessible role="img" aria-label={label} style={{ width: side }}>
      {drawn}
    </View>
  );
});

const { geodeRatio, glyphRatio, stripInset, steps } = homeCall.shelfCell;

function Drawn({ side, content, marked }: Pick<Props, 'side' | 'content' | 'marked'>) {
  const found = content.kind === 'found' ? content : null;
  return (
    <>
      <View
        style={[
          styles.square,
          { height: side },
          found ? styles.found : styles.empty,
          marked && styles.marked,
        ]}
      >
        {found && <Geode size={side * geodeRatio} glyph={found.glyph} />}
        {content.kind === 'locked' && (
          <Icon name="help" size={albumScreen.grid.fallbackIcon} color={colors.cellShadowInk} />
        )}
        {found?.studyLevel !== undefined && (
          <View style={styles.strip}>
            <AlbumSegStrip x={found.studyLevel} y={steps} ink={colors.text} />
          </View>
        )}
      </View>
      <View style={styles.name}>
        {found && <CellName ink={colors.textBody}>{found.name}</CellName>}
      </View>
    </>
  );
}

export const MINERAL_ICON = 'diamond';
const JUNK_FALLBACK_ICON = 'cube-outline';

/**
 * The icon that the server names for a junk item, or a fallback if this app version does not have
 * it.
 */
export const junkIcon = (icon: string | null | undefined): MaterialIconName =>
  icon && isMaterialIconName(icon) ? icon : JUNK_FALLBACK_ICON;

/** A mineral or junk item on a round background. */
export const Geode = ({ size, glyph }: { size: number; glyph: MaterialIconName }) => (
  <View style={[styles.geode, { width: size, height: size, borderRadius: size / 2 }]}>
    <MaterialIcon name={glyph} size={(size * glyphRatio) / geodeRatio} color={colors.text} />
  </View>
);

const styles = StyleSheet.create({
  square: { alignItems: 'center', justifyContent: 'center', borderRadius: radius.md },
  found: { backgroundColor: colors.surfaceMuted, boxShadow: depth.raised },
  empty: { backgroundColor: colors.surface },
  marked: { borderWidth: stroke.strong, borderColor: colors.text },
  strip: { position: 'absolute', left: stripInset, right: stripInset, bottom: stripInset },
  name: { height: albumGrid.nameSlot, marginTop: albumGrid.nameGap },
  geode: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surfaceHigh,
  },
});

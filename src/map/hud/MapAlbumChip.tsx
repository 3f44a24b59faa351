import { memo, useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useAlbumTabCounter } from '@/api/albumCounterQuery';
import type { AlbumCounter } from '@/api/stores/albumStore';
import { albumInk, albumName } from '@/cards/albumNames';
import { openTab } from '@/foundation/openTab';
import { soundUiTick } from '@/foundation/sounds';
import { FitText } from '@/foundation/ui/FitText';
import { MeasuredCopy } from '@/foundation/ui/MeasuredCopy';
import { Press } from '@/foundation/ui/Press';
import { scaleTextStyle } from '@/foundation/ui/scaleTextStyle';
import { TickText } from '@/foundation/ui/TickText';
import { mapHud, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { useFrozenDuringScan } from '../explore/useFrozenDuringScan';
import { HudSeg } from './HudSeg';
import { hudChip } from './hudChip';
import { type AlbumChipMeasure, albumChipLayout } from './rowGeometry';
import { useHudScale } from './useHudScale';

type Props = {
  /** Width shared by album and goal, and the goal's part of it. */
  row: number;
  goal: number;
  onMeasure: (measure: AlbumChipMeasure) => void;
};

export const noAlbum: AlbumChipMeasure = { cells: 0, count: 0, natural: 0 };

/** Progress of the current album. A tap opens the album. */
export const MapAlbumChip = memo(function MapAlbumChip(props: Props) {
  const counter = useFrozenDuringScan(useAlbumTabCounter());
  return counter && counter.y > 0 ? <AlbumChip {...props} counter={counter} /> : null;
});

function AlbumChip({ counter, row, goal, onMeasure }: Props & { counter: AlbumCounter }) {
  const { t } = useTranslation();
  const letters = scaleTextStyle(type.tag, useHudScale());
  const [count, setCount] = useState(0);
  const [natural, setNatural] = useState(0);
  const { x, y: cells } = counter;
  const figure = `${x}/${cells}`;
  const [interval = '', environment = 'ANY'] = counter.key.split('|');
  const name = interval ? albumName(t, interval, environment) : t('album.title');

  useEffect(() => onMeasure({ cells, count, natural }), [cells, count, natural, onMeasure]);
  useEffect(() => () => onMeasure(noAlbum), [onMeasure]);

  const layout = albumChipLayout({ row, goal, cells, count, natural });
  const ink = albumInk(interval);
  const width = layout.strip?.seg ?? 0;
  const seg = useMemo(() => [styles.seg, { width }], [width]);
  return (
    <Press
      label={t('album.tabCounter.a11y', { name, x, y: cells })}
      drawnHeight={mapHud.chipHeight}
      onPress={() => {
        soundUiTick();
        openTab('/collection');
      }}
    >
      <View style={[hudChip.chip, styles.chip]}>
        {layout.strip && (
          <View style={[styles.strip, { gap: layout.strip.gap }]}>
            {Array.from({ length: cells }, (_, cell) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: segments have no ids and never change places
              <HudSeg key={cell} filled={cell < x} ink={ink} style={seg} />
            ))}
          </View>
        )}
        <View style={styles.words}>
          <View style={{ width: layout.name }}>
            <FitText style={[type.tag, styles.name]} maxLines={2}>
              {name}
            </FitText>
          </View>
          <TickText
            value={figure}
            style={styles.count}
            numberOfLines={1}
            containerStyle={count > 0 && { width: Math.ceil(count) }}
          />
        </View>
        <MeasuredCopy style={letters} onSize={({ width }) => setNatural(width)}>
          {name}
        </MeasuredCopy>
        <MeasuredCopy
          style={{ ...styles.count, ...letters }}
          onSize={({ width }) => setCount(width)}
        >
          {figure}
        </MeasuredCopy>
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  chip: { gap: space.sm },
  strip: { flexDirection: 'row' },
  seg: {
    height: mapHud.albumSeg.height,
    borderRadius: mapHud.albumSeg.radius,
  },
  words: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  name: { color: colors.text },
  count: { ...type.tag, color: colors.text, fontVariant: ['tabular-nums'] },
});

import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { intervalName } from '@/cards/intervalNames';
import type { LatLng } from '@/contract/calls';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { livePlaceOf, type MarkerPoint } from '@/points/reach';
import { radius, space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { readoutEra } from '../explore/pointSign';

type Props = {
  point: MarkerPoint;
  coords: LatLng;
  relaxedRangeM: number | null;
  selected: boolean;
  onPress: (id: string) => void;
};

const discSize = 40;
const readOpacity = 0.55;

export const MapPointRow = memo(function MapPointRow(props: Props) {
  const { point, coords, relaxedRangeM, selected, onPress } = props;
  const { t } = useTranslation();
  const { ink, code } = readoutEra(point.paleo);
  const { distanceM, inRange } = livePlaceOf(coords, point, relaxedRangeM);
  const distance = `${Math.round(distanceM)} ${t('common.meterAbbr')}`;
  const place = inRange ? `${distance} · ${t('map.inZone')}` : distance;
  const name = point.location?.name?.trim();
  const epoch = intervalName(t, point.paleo?.epochName);
  return (
    <Press
      label={[name, epoch, place].filter(Boolean).join(', ')}
      style={[
        styles.row,
        (selected || point.readState === 'OPEN') && styles.marked,
        point.readState === 'COMPLETED' && styles.read,
      ]}
      onPress={() => onPress(point.id)}
    >
      <View style={[styles.disc, { borderColor: ink }]}>
        <Text style={[type.tag, { color: ink }]}>{code}</Text>
      </View>
      <View style={styles.texts}>
        {name ? <Text style={styles.name}>{name}</Text> : null}
        {epoch ? <Text style={styles.epoch}>{epoch}</Text> : null}
        <Text style={styles.distance}>{place}</Text>
      </View>
    </Press>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.md,
    padding: space.md,
    borderRadius: radius.md,
    borderWidth: stroke.base,
    borderColor: colors.border,
  },
  marked: { borderColor: colors.accent },
  read: { opacity: readOpacity },
  disc: {
    width: discSize,
    height: discSize,
    borderRadius: radius.pill,
    borderWidth: stroke.base,
    alignItems: 'center',
    justifyContent: 'center',
  },
  texts: { flex: 1 },
  name: { ...type.bodyStrong, color: colors.text },
  epoch: { ...type.caption, color: colors.textMuted },
  distance: { ...type.caption, color: colors.textDim },
});

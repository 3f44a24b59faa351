import { useQuery } from '@tanstack/react-query';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { MapPoint } from '@/contract/mapPoints';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { useLang } from '@/i18n/localeStore';
import { driftParams } from '@/scan/sweepDriftLabel';
import { space, touchMin } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';
import { PointReadouts } from './PointReadouts';
import {
  driftValueKey,
  pointMoreFromMap,
  pointMoreFromPreview,
  pointMoreMayHaveData,
} from './pointMore';
import { scanPreviewQuery } from './scanPreviewQuery';

type Props = {
  point: MapPoint;
  onGrow: () => void;
};

export function PointMoreBlock({ point, onGrow }: Props) {
  const { t } = useTranslation();
  const [openedId, setOpenedId] = useState<string | null>(null);
  const enabled = openedId === point.id;
  const { data, isError, refetch } = useQuery({ ...scanPreviewQuery(point, useLang()), enabled });
  const expanded = enabled && !isError;
  const height = useRef(0);

  const { latin, drift } = pointMoreFromMap(point);
  const { formation, sources } = pointMoreFromPreview(data);
  const position = drift && t(driftValueKey(drift), driftParams(t, drift));
  const [a, b] = sources;
  const source = a && b ? t('attribution.pair', { a, b }) : a;
  const hasRows = Boolean(formation || latin || position || source);
  if (!pointMoreMayHaveData(point) || (data && !hasRows)) return null;

  const toggle = () => {
    setOpenedId(expanded ? null : point.id);
    if (isError) void refetch();
  };
  return (
    <View
      style={styles.block}
      onLayout={({ nativeEvent }) => {
        const grown = nativeEvent.layout.height > height.current;
        height.current = nativeEvent.layout.height;
        if (expanded && grown) onGrow();
      }}
    >
      <Press
        label={t('map.sheet.more')}
        drawnHeight={touchMin}
        aria-expanded={expanded}
        onPress={toggle}
        style={styles.toggle}
      >
        <Text style={styles.toggleText}>{t('map.sheet.more')}</Text>
        <Icon
          name={expanded ? 'chevron-up' : 'chevron-down'}
          size={sheets.icon.more}
          color={colors.textMuted}
        />
      </Press>
      {expanded && hasRows && (
        <PointReadouts
          rows={[
            { label: t('card.field.formation'), value: formation, glossaryKey: 'formation' },
            { label: t('card.field.latin'), value: latin, valueStyle: styles.latin },
            { label: t('card.field.paleoPosition'), value: position },
            { label: t('card.field.source'), value: source, valueStyle: styles.muted },
          ]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: space.lg, gap: space.sm },
  toggle: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  toggleText: { ...type.subtitle, color: colors.textMuted },
  latin: { fontStyle: 'italic' },
  muted: { color: colors.textMuted },
});

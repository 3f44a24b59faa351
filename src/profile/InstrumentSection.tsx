import { useIsFocused } from 'expo-router';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useCleanReadoutStore } from '@/api/stores/cleanReadoutStore';
import type { LatLng } from '@/contract/calls';
import { FitText } from '@/foundation/ui/FitText';
import { ProfileSectionTitle } from '@/foundation/ui/ProfileSettingsPlate';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import type { FixMeta, FixSource } from '@/points/fix';
import { useGeolocation } from '@/position/useGeolocation';
import { fit, profileReadoutHeight, radius, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';

const pad = space.lg;

/** The scanner's current readings. Follows the position only while the tab is focused. */
export function InstrumentSection() {
  const { t } = useTranslation();
  const scale = useFontScale();
  const isInFront = useIsFocused();
  const streak = useCleanReadoutStore((readout) => readout.streak);
  const height = 2 * pad + (profileReadoutHeight - 2 * pad) * scale;
  return (
    <View>
      <ProfileSectionTitle label={t('profile.instrumentState')} />
      <View style={[styles.plate, { height }]}>
        {isInFront ? <InstrumentReadings /> : <PositionLines coords={null} fixMeta={null} />}
        <View style={styles.row}>
          <Line>{t('profile.calibrationStreak')}</Line>
          <Text style={styles.line}>{streak}</Text>
        </View>
      </View>
    </View>
  );
}

function InstrumentReadings() {
  const { coords, fixMeta } = useGeolocation();
  return <PositionLines coords={coords} fixMeta={fixMeta} />;
}

const sourceLabel = {
  gps: 'map.fixSourceGps',
  lastKnown: 'map.fixSourceLastKnown',
  ip: 'map.fixSourceIp',
} as const satisfies Record<FixSource, string>;

function PositionLines({ coords, fixMeta }: { coords: LatLng | null; fixMeta: FixMeta | null }) {
  const { t } = useTranslation();
  const accuracyM = fixMeta?.accuracyM;
  const hasAccuracy = typeof accuracyM === 'number' && Number.isFinite(accuracyM);
  const acc = hasAccuracy ? String(Math.round(accuracyM)) : t('card.noValue');
  return (
    <>
      <Line>
        {coords
          ? t('map.positionLine', { lat: coords.lat.toFixed(5), lon: coords.lng.toFixed(5) })
          : t('map.locating')}
      </Line>
      <Line>
        {fixMeta
          ? t('map.fixSourceLine', { source: t(sourceLabel[fixMeta.source]), acc })
          : t('card.noValue')}
      </Line>
    </>
  );
}

function Line({ children }: { children: string }) {
  const scale = useFontScale();
  return (
    <FitText
      style={styles.line}
      slotStyle={[styles.slot, { height: lineHeight.readoutSm * scale }]}
      minScale={fit.minScale.chip}
    >
      {children}
    </FitText>
  );
}

const styles = StyleSheet.create({
  plate: {
    justifyContent: 'space-between',
    padding: pad,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.md },
  slot: { flexGrow: 1, flexShrink: 1 },
  line: { ...type.readoutSm, color: colors.textMuted },
});

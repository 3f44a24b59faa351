import { useQuery } from '@tanstack/react-query';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { MapPoint } from '@/contract/mapPoints';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useLang } from '@/i18n/localeStore';
import { coverageLine } from '@/points/coverageLine';
import { space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { scanPreviewQuery } from './scanPreviewQuery';

/** Shows that the geological map has no data here, and where the nearest data is. */
export function PointCoverageLine({ point }: { point: MapPoint }) {
  const { t } = useTranslation();
  const lang = useLang();
  const fontScale = useFontScale();
  const { data } = useQuery(scanPreviewQuery(point, lang));
  const text = coverageLine(t, data?.coverage, lang);
  // Without geology there is most likely a text. Reserve its space until the response arrives.
  const expected = !point.paleo?.hasGeology;
  if (!text && !expected) return null;
  return (
    <View style={[styles.block, expected && { minHeight: 2 * lineHeight.caption * fontScale }]}>
      {text && <Text style={styles.text}>{text}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: space.lg },
  text: { ...type.caption, color: colors.textMuted },
});

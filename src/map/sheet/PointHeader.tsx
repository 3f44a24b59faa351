import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { eras } from '@/cards/eras';
import type { MapPoint } from '@/contract/mapPoints';
import { FitText } from '@/foundation/ui/FitText';
import { Heading } from '@/foundation/ui/Heading';
import { eraDisc, radius, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { readoutEra } from '../explore/pointSign';
import { pointNames } from './pointNames';

type Props = { point: MapPoint; fontScale: number };

/** The point's name and the colour of its era. Always two lines high. */
export function PointHeader({ point, fontScale }: Props) {
  const { t } = useTranslation();
  const { title, above, below } = pointNames(t, point);
  const era = readoutEra(point.paleo);
  const ink = era === eras.UNKNOWN ? colors.surfaceHigh : era.ink;
  const height = (lineHeight.title + space.xs + lineHeight.subtitle) * fontScale;
  return (
    <View style={[styles.header, { height }]}>
      <View style={[styles.discBox, { height: lineHeight.title * fontScale }]}>
        <View style={[styles.disc, { backgroundColor: ink }]} />
      </View>
      <View style={styles.texts}>
        {above && <Line text={above} />}
        <Heading style={styles.title} fit={{ lines: 1 }}>
          {title}
        </Heading>
        {below && <Line text={below} />}
      </View>
    </View>
  );
}

const Line = ({ text }: { text: string }) => <FitText style={styles.line}>{text}</FitText>;

const styles = StyleSheet.create({
  header: { flexDirection: 'row', gap: space.md },
  discBox: { justifyContent: 'center' },
  disc: {
    width: eraDisc,
    height: eraDisc,
    borderRadius: radius.pill,
  },
  texts: { flex: 1, gap: space.xs },
  title: { ...type.title, color: colors.text },
  line: { ...type.subtitle, color: colors.textMuted },
});

import { StyleSheet } from 'react-native';
import type { AgeSegment } from '@/cards/eras';
import { Text } from '@/foundation/ui/Text';
import { space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

const leastWidth = 32;

/** The code of each era below its colour. Codes without enough space are grouped at the end. */
export function stretchTicks(
  segments: readonly AgeSegment[],
  totalSpan: number,
  width: number,
  light: boolean,
) {
  const color = light ? colors.sectionDark : colors.text;
  const cells = segments.map(({ key, token, spanMa }) => {
    const room = (spanMa / totalSpan) * width;
    return { key, code: token.code, room, fits: room >= leastWidth };
  });
  const tail = cells.filter(({ fits }) => !fits).map(({ code }) => code);
  return (
    <>
      {cells.map(({ key, code, room, fits }, index) => (
        <Text
          key={key}
          fixed
          style={[styles.code, { color, width: room, marginLeft: index > 0 ? stroke.hair : 0 }]}
        >
          {fits ? code : ''}
        </Text>
      ))}
      {tail.length > 0 && (
        <Text fixed style={[styles.code, styles.tail, { color }]}>
          {tail.join(' · ')}
        </Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  code: { ...type.tick, textAlign: 'center' },
  tail: { position: 'absolute', right: space.xs, bottom: 0 },
});

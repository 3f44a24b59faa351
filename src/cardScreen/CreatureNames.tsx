import { StyleSheet, View } from 'react-native';
import { Heading } from '@/foundation/ui/Heading';
import { Text } from '@/foundation/ui/Text';
import { space } from '@/tokens/layout';
import { colors, fontSerif, type } from '@/tokens/palette';
import type { CreatureDetail } from './creatureDetail';

type Props = Pick<CreatureDetail, 'name' | 'nameIsLatin' | 'latinName' | 'kin' | 'story'> & {
  large?: boolean;
};

export const CreatureNames = ({ name, latinName, nameIsLatin, kin, story, large }: Props) => (
  <View style={styles.block}>
    <Heading
      style={[large ? type.display : type.title, styles.name, nameIsLatin && styles.latin]}
      // In large type, "Parasaurolophus" is wider than a narrow phone.
      {...(large ? { fit: { lines: 3 } } : { numberOfLines: 2 })}
    >
      {name}
    </Heading>
    {latinName && <Text style={[styles.latinName, styles.latin]}>{latinName}</Text>}
    {kin.map((line) => (
      <Text key={line} style={styles.kin}>
        {line}
      </Text>
    ))}
    <Text style={styles.story}>{story}</Text>
  </View>
);

const styles = StyleSheet.create({
  block: { gap: space.xs },
  name: { color: colors.text },
  latin: { fontFamily: fontSerif, fontStyle: 'italic' },
  latinName: { ...type.subtitle, color: colors.textBody },
  kin: { ...type.caption, color: colors.textDim },
  story: { ...type.body, marginTop: space.sm, color: colors.textBody },
});

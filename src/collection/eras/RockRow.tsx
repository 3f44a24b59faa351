import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { eraFieldColor } from '@/cards/eraColors';
import type { EraToken } from '@/cards/eras';
import { Press } from '@/foundation/ui/Press';
import { rowPlate } from '@/foundation/ui/plates';
import { Text } from '@/foundation/ui/Text';
import { radius } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';

type Props = {
  cardId: string;
  name: string;
  token: EraToken;
  /** The environment in which the rock formed. */
  envLabel: string | null;
  onPress: (cardId: string) => void;
};

export const RockRow = memo(function RockRow({ cardId, name, token, envLabel, onPress }: Props) {
  return (
    <Press
      label={envLabel ? `${name}, ${envLabel}` : name}
      onPress={() => onPress(cardId)}
      lightens
      style={styles.row}
    >
      <View style={[styles.cover, { backgroundColor: eraFieldColor(token.ink) }]} />
      <View style={styles.words}>
        <Text style={styles.name} numberOfLines={1}>
          {name}
        </Text>
        <Text style={styles.environment} numberOfLines={1}>
          {envLabel ?? ' '}
        </Text>
      </View>
    </Press>
  );
});

const { era } = albumScreen;

const styles = StyleSheet.create({
  row: { ...rowPlate, height: era.rockHeight, marginLeft: era.rockIndent },
  cover: { width: era.rockCover, height: era.rockCover, borderRadius: radius.sm },
  words: { flex: 1 },
  name: { ...type.bodyStrong, color: colors.text },
  environment: { ...type.caption, color: colors.textMuted },
});

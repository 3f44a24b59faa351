import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { GiftGenusFigure } from '@/collection/album/GiftGenusFigure';
import type { FriendNeed } from '@/contract/gifts';
import { FitText } from '@/foundation/ui/FitText';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { radius, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { gifts } from '@/tokens/screens';
import { FRIEND_NAME_LINES, tileBleed } from './friendTiles';

type Props = {
  need: FriendNeed;
  width: number;
  height: number;
  /** The font scale. */
  scale: number;
  /** Font size of the name, the same on all tiles. */
  nameSize: number;
  onPress: (need: FriendNeed) => void;
};

/** "станет золотой" has to fit at a large font size. */
const goldMinScale = 0.6;

export const FriendTile = memo(function FriendTile(props: Props) {
  const { need, width, height, scale, nameSize, onPress } = props;
  const { t } = useTranslation();
  const { name } = need.genus;
  const gold = need.level === 'gold' ? t('gifts.friend.makesGold') : null;
  const line = lineHeight.caption * scale;
  return (
    <Press
      label={gold ? `${name}, ${gold}` : name}
      style={(pressed) => [styles.tile, { width, height }, pressed && styles.pressed]}
      onPress={() => onPress(need)}
    >
      <GiftGenusFigure genus={need.genus} />
      <View style={[styles.name, { height: FRIEND_NAME_LINES * line }]}>
        <Text
          fixed
          numberOfLines={FRIEND_NAME_LINES}
          style={[styles.nameText, { fontSize: nameSize, lineHeight: line }]}
        >
          {name}
        </Text>
      </View>
      <View style={[styles.gold, { height: line }]}>
        {gold && (
          <FitText style={styles.goldText} minScale={goldMinScale}>
            {gold}
          </FitText>
        )}
      </View>
    </Press>
  );
});

const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    justifyContent: 'flex-start',
    padding: gifts.friend.tilePad,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
  },
  pressed: { backgroundColor: colors.surfaceHigh },
  name: { alignSelf: 'stretch', marginTop: space.xs, marginHorizontal: -tileBleed },
  nameText: { ...type.caption, color: colors.text, textAlign: 'center' },
  gold: { alignSelf: 'stretch', marginHorizontal: -tileBleed },
  goldText: { ...type.caption, color: colors.confirmedInk, textAlign: 'center' },
});

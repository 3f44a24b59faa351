import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { GiftStackAnswer } from '@/contract/gifts';
import { sceneTint } from '@/foundation/sceneTint';
import { KeyButton, type KeyButtonProps } from '@/foundation/ui/KeyButton';
import { scaleTextStyle } from '@/foundation/ui/scaleTextStyle';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useTextWidth } from '@/foundation/ui/useTextWidth';
import { keySlotSm, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { gifts } from '@/tokens/screens';
import type { Giving } from './useGiving';

const { chipGap, chipIcon, chipMaxWidth } = gifts.sheet;

/** The alternative way to give: a link if a friend was chosen, friends otherwise. */
export function GiftPickRow({ giving }: { giving: Giving }) {
  const { t } = useTranslation();
  const { chips, friend, sending, isOff } = giving;
  if (friend) {
    return (
      <View style={styles.row}>
        <ChipKey
          label={t('gifts.sheet.shareShort')}
          accessibilityLabel={t('gifts.sheet.share')}
          icon="share-social"
          disabled={isOff('link')}
          spinner={sending === 'link'}
          onPress={() => giving.give('link')}
        />
      </View>
    );
  }
  if (chips?.length === 0) {
    return (
      <View style={styles.row}>
        <Text style={styles.none} numberOfLines={2}>
          {t('gifts.sheet.noFriends')}
        </Text>
      </View>
    );
  }
  return (
    <View style={styles.row}>
      {/* TalkBack would stop at a scroll view without a text. */}
      <View aria-hidden={!chips} style={styles.scroll}>
        <ScrollView
          horizontal
          scrollEnabled={sending === null}
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.chips}
        >
          {chips?.map((each) => (
            <FriendChip
              key={each.id}
              friend={each}
              enabled={!isOff(`friend:${each.id}`)}
              sending={sending === `friend:${each.id}`}
              onSend={giving.give}
            />
          )) ?? [0, 1].map((place) => <View key={place} style={styles.blank} />)}
        </ScrollView>
        <View style={styles.edge} />
      </View>
      <AllFriendsKey disabled={!chips || sending !== null} onPress={giving.showFriends} />
    </View>
  );
}

/** As wide as its label, up to a limit. A longer label shrinks. */
function ChipKey(props: Pick<KeyButtonProps, KeyField>) {
  const { label, icon } = props;
  const words = useTextWidth(label, scaleTextStyle(type.buttonSm, useFontScale()));
  const beside = 2 * chipPadX + (icon ? chipIcon + space.sm : 0);
  const natural = words.width > 0 ? Math.ceil(words.width) + 1 + beside : chipMaxWidth;
  const width = Math.min(chipMaxWidth, natural);
  return (
    <View style={{ width }}>
      <KeyButton {...props} variant="secondary" iconSize={chipIcon} padX={chipPadX} />
      {words.measure}
    </View>
  );
}
type KeyField = 'label' | 'accessibilityLabel' | 'icon' | 'disabled' | 'spinner' | 'onPress';
const chipPadX = space.md;

type ChipProps = {
  friend: GiftStackAnswer['friends'][number];
  enabled: boolean;
  sending: boolean;
  onSend: Giving['give'];
};

const FriendChip = memo(function FriendChip({ friend, enabled, sending, onSend }: ChipProps) {
  const { t } = useTranslation();
  const name = friend.name || t('gifts.nameFallback');
  return (
    <ChipKey
      label={name}
      accessibilityLabel={friend.needed ? `${name}, ${t('gifts.pouch.needed')}` : name}
      icon={friend.needed ? 'gift' : undefined}
      disabled={!enabled}
      spinner={sending}
      onPress={() => onSend(`friend:${friend.id}`, friend.id)}
    />
  );
});

function AllFriendsKey({ disabled, onPress }: { disabled: boolean; onPress: () => void }) {
  const { t } = useTranslation();
  return (
    <ChipKey
      label={t('gifts.sheet.allFriends')}
      icon="people"
      disabled={disabled}
      onPress={onPress}
    />
  );
}

/** Width of the gradient into which chips disappear. */
const edgePx = space.xl;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: keySlotSm, gap: chipGap },
  scroll: { flex: 1 },
  chips: { alignItems: 'center', gap: chipGap, paddingRight: edgePx },
  edge: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 0,
    width: edgePx,
    backgroundImage: `linear-gradient(to right, ${sceneTint(colors.surface, 0)}, ${colors.surface})`,
    pointerEvents: 'none',
  },
  blank: {
    width: chipMaxWidth / 2,
    height: keySlotSm - space.sm,
    borderRadius: space.lg,
    backgroundColor: colors.surfaceMuted,
  },
  none: { ...type.caption, flex: 1, color: colors.textMuted },
});

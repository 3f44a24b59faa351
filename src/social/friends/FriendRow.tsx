import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Friend } from '@/contract/gifts';
import { ProfileSettingsDivider } from '@/foundation/ui/ProfileSettingsPlate';
import { ProfileSettingsRow, RowSign } from '@/foundation/ui/ProfileSettingsRow';
import { radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { LeavingRow } from '../LeavingRow';

type Props = {
  friend: Friend;
  label: string;
  first: boolean;
  last: boolean;
  leaving: boolean;
  onPress: (friend: Friend) => void;
  onGone: (friendId: string) => void;
};

/** One friend in the list. Together the rows look like one plate. */
export const FriendRow = memo(function FriendRow(props: Props) {
  const { friend, label, first, last, leaving, onPress, onGone } = props;
  return (
    <LeavingRow leaving={leaving} onGone={() => onGone(friend.id)}>
      <View style={[styles.plate, first && styles.first, last && styles.last]}>
        {!first && <ProfileSettingsDivider />}
        <ProfileSettingsRow label={label} icon="person-outline" onPress={() => onPress(friend)}>
          <RowSign name="chevron-forward" />
        </ProfileSettingsRow>
      </View>
    </LeavingRow>
  );
});

const styles = StyleSheet.create({
  plate: { overflow: 'hidden', backgroundColor: colors.surface },
  first: { borderTopLeftRadius: radius.lg, borderTopRightRadius: radius.lg },
  last: { borderBottomLeftRadius: radius.lg, borderBottomRightRadius: radius.lg },
});

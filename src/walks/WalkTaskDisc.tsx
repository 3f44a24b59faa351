import { StyleSheet, View } from 'react-native';
import type { WalkTask } from '@/contract/walks';
import { Icon } from '@/foundation/ui/Icon';
import { colors } from '@/tokens/palette';
import { walkTaskIcon } from './walkTaskTexts';

type Props = {
  task: WalkTask;
  done?: boolean;
  /** Diameter of the disc, and size of its icon. */
  size: number;
  icon: number;
};

/** A walk task as a round icon, with a checkmark when it is done. */
export function WalkTaskDisc({ task, done = task.done, size, icon }: Props) {
  const name = done ? 'checkmark' : walkTaskIcon(task);
  return (
    <View
      style={[
        styles.disc,
        { width: size, height: size, borderRadius: size / 2 },
        done && styles.done,
      ]}
    >
      {name && <Icon name={name} size={icon} color={done ? colors.plateKnockout : colors.text} />}
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.surfaceHigh },
  done: { backgroundColor: colors.xpFill },
});

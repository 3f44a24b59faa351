import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/foundation/ui/Icon';
import { colors } from '@/tokens/palette';
import { study } from '@/tokens/screens';

export type StudyStarSize = keyof typeof study.star;

type Props = { step: number; size?: StudyStarSize; color?: string };

const steps = [1, 2, 3];

/** How far a creature has been studied: one to three stars. */
export const StudyStars = memo(function StudyStars({
  step,
  size = 'md',
  color = colors.text,
}: Props) {
  const { star, gap } = study.star[size];
  const reached = Math.max(1, step);
  return (
    <View style={[styles.row, { gap }]}>
      {steps.map((each) => (
        <Icon
          key={each}
          name={each <= reached ? 'star' : 'star-outline'}
          size={star}
          color={color}
        />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } });

import { memo } from 'react';
import Svg, { Path } from 'react-native-svg';
import { colors } from '@/tokens/palette';
import { study } from '@/tokens/screens';
import { studyStarsPath } from './studyStarsPath';

export type StudyStarSize = keyof typeof study.star;

type Props = { step: number; size?: StudyStarSize; color?: string };

export const StudyStars = memo(function StudyStars({
  step,
  size = 'md',
  color = colors.text,
}: Props) {
  const { star, gap } = study.star[size];
  return (
    <Svg width={3 * star + 2 * gap} height={star}>
      <Path d={studyStarsPath(step, study.star[size])} fill={color} fillRule="evenodd" />
    </Svg>
  );
});

import Ionicons from '@expo/vector-icons/Ionicons';
import type { ComponentProps } from 'react';
import type { IconName } from './iconNames';

type IconProps = Pick<ComponentProps<typeof Ionicons>, 'size' | 'color' | 'style'> & {
  name: IconName;
};

export const isIconName = (name: string): name is IconName =>
  Object.hasOwn(Ionicons.glyphMap, name);

/**
 * An icon that is hidden from screen readers. The text or button beside it must have the meaning.
 */
export const Icon = (props: IconProps) => <Ionicons {...props} aria-hidden />;

import Ionicons from '@expo/vector-icons/Ionicons';
import type { ComponentProps } from 'react';
import type { IconName } from './iconNames';
import { silent } from './silent';

type IconProps = Pick<ComponentProps<typeof Ionicons>, 'size' | 'color' | 'style'> & {
  name: IconName;
};

export const isIconName = (name: string): name is IconName =>
  Object.hasOwn(Ionicons.glyphMap, name);

/** A sign that is only seen: what it means is said by the words or the key that it belongs to. */
export const Icon = (props: IconProps) => <Ionicons {...props} {...silent} />;

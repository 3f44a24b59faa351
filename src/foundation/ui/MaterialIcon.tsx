import type MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ComponentProps } from 'react';
import type { MaterialIconName } from './iconNames';
import { silent } from './silent';

/** The table of its thousands of names is read when the first of them is needed. */
const iconSet = (): typeof MaterialCommunityIcons =>
  require('@expo/vector-icons/MaterialCommunityIcons').default;

type MaterialIconProps = Pick<
  ComponentProps<typeof MaterialCommunityIcons>,
  'size' | 'color' | 'style'
> & { name: MaterialIconName };

export const isMaterialIconName = (name: string): name is MaterialIconName =>
  Object.hasOwn(iconSet().glyphMap, name);

/** As `Icon`, from the larger set: it has fossils, minerals and flags. */
export function MaterialIcon(props: MaterialIconProps) {
  const Icons = iconSet();
  return <Icons {...props} {...silent} />;
}

import type MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ComponentProps } from 'react';
import type { MaterialIconName } from './iconNames';

/** Loaded on first use: the icon set has thousands of names. */
const iconSet = (): typeof MaterialCommunityIcons =>
  require('@expo/vector-icons/MaterialCommunityIcons').default;

type MaterialIconProps = Pick<
  ComponentProps<typeof MaterialCommunityIcons>,
  'size' | 'color' | 'style'
> & { name: MaterialIconName };

export const isMaterialIconName = (name: string): name is MaterialIconName =>
  Object.hasOwn(iconSet().glyphMap, name);

/** As `Icon`, from a larger set with fossils, minerals and flags. */
export function MaterialIcon(props: MaterialIconProps) {
  const Icons = iconSet();
  return <Icons {...props} aria-hidden />;
}

import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ComponentProps } from 'react';
import type { MaterialIconName } from './iconNames';
import { silent } from './silent';

type MaterialIconProps = Pick<
  ComponentProps<typeof MaterialCommunityIcons>,
  'size' | 'color' | 'style'
> & { name: MaterialIconName };

export const isMaterialIconName = (name: string): name is MaterialIconName =>
  Object.hasOwn(MaterialCommunityIcons.glyphMap, name);

/** As `Icon`, from the larger set: it has fossils, minerals and flags. Its table is not for the start. */
export const MaterialIcon = (props: MaterialIconProps) => (
  <MaterialCommunityIcons {...props} {...silent} />
);

import type { ComponentProps } from 'react';
import type { ColorValue } from 'react-native';
import { Icon } from '@/foundation/ui/Icon';
import type { IconName } from '@/foundation/ui/iconNames';

type IconColor = ComponentProps<typeof Icon>['color'];
export type TabIconProps = { focused: boolean; color: ColorValue; size: number };

/** A filled icon for the selected tab, an outlined one for the others. */
function tabIcon(filled: IconName, outline: IconName) {
  return ({ focused, color, size }: TabIconProps) => (
    <Icon name={focused ? filled : outline} color={color as IconColor} size={size} />
  );
}

export const tabIcons = {
  map: tabIcon('map', 'map-outline'),
  albums: tabIcon('albums', 'albums-outline'),
  person: tabIcon('person', 'person-outline'),
};

import type { ComponentProps } from 'react';
import type { ColorValue } from 'react-native';
import { Icon } from '@/foundation/ui/Icon';

type IconColor = ComponentProps<typeof Icon>['color'];
export type TabIconProps = { focused: boolean; color: ColorValue; size: number };

/** A filled icon for the selected tab, an outlined one for the others. */
function tabIcon(name: 'map' | 'albums' | 'person') {
  return ({ focused, color, size }: TabIconProps) => (
    <Icon name={focused ? name : `${name}-outline`} color={color as IconColor} size={size} />
  );
}

export const tabIcons = {
  map: tabIcon('map'),
  albums: tabIcon('albums'),
  person: tabIcon('person'),
};

import Ionicons from '@expo/vector-icons/Ionicons';
import type { ComponentProps } from 'react';
import type { ColorValue } from 'react-native';

type IconName = ComponentProps<typeof Ionicons>['name'];
type IconColor = ComponentProps<typeof Ionicons>['color'];
export type TabIconProps = { focused: boolean; color: ColorValue; size: number };

/** A filled glyph for the tab in use, its outline for the others. */
function tabIcon(filled: IconName, outline: IconName) {
  return ({ focused, color, size }: TabIconProps) => (
    <Ionicons name={focused ? filled : outline} color={color as IconColor} size={size} />
  );
}

export const tabIcons = {
  map: tabIcon('map', 'map-outline'),
  albums: tabIcon('albums', 'albums-outline'),
  person: tabIcon('person', 'person-outline'),
};

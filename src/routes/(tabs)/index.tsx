import { View } from 'react-native';

export default function MapTab() {
  return <View />;
}

import { Text } from 'react-native';

export default function EmptyApp() {
  return <Text testID="ready">Ready</Text>;
}

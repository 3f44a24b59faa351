import { useLocalSearchParams } from 'expo-router';
import { DevStarterKitShowcase } from '../../showcases/DevStarterKitShowcase';

export default function DevStarterKitRoute() {
  const { newbieCase } = useLocalSearchParams<{ newbieCase?: string }>();
  return <DevStarterKitShowcase key={newbieCase} />;
}

import { useLocalSearchParams } from 'expo-router';
import { DevOnboardingShowcase } from '../../showcases/DevOnboardingShowcase';

export default function DevOnboardingRoute() {
  const { step, giftCase } = useLocalSearchParams<{ step?: string; giftCase?: string }>();
  return <DevOnboardingShowcase key={step} initialStep={step} giftCase={giftCase} />;
}

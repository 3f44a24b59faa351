import { useLocalSearchParams } from 'expo-router';
import { DevOnboardingShowcase } from '../../showcases/DevOnboardingShowcase';

type Params = { step?: string; giftCase?: string; codes?: string };

export default function DevOnboardingRoute() {
  const { step, giftCase, codes } = useLocalSearchParams<Params>();
  return (
    <DevOnboardingShowcase
      key={step}
      initialStep={step}
      giftCase={giftCase}
      codesOpen={codes === 'open'}
    />
  );
}

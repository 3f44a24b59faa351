import { DEV_ONBOARDING_FIXTURES } from '../cases/onboardingCases';
import { Walk } from '../samples';

const steps = [
  ...DEV_ONBOARDING_FIXTURES.map(({ id }) => `/dev-onboarding?step=${id}`),
  '/dev-onboarding?giftCase=onboardGift',
  '/dev-onboarding?codes=open',
];

export default function IntroductionRoute() {
  return <Walk through={steps} />;
}

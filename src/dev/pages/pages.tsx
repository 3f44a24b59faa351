import type { ReactNode } from 'react';
import { Case } from '../Case';
import { AlbumClosedCase } from './AlbumClosedCase';
import { AppUpdateCase } from './AppUpdateCase';
import { DevBadgesShowcase } from './DevBadgesShowcase';
import { DevDrumScene } from './DevDrumScene';
import { DevFindShowcase } from './DevFindShowcase';
import { DevOnboardingShowcase } from './DevOnboardingShowcase';
import { DevSharePreview } from './DevSharePreview';
import { DevStarterKitShowcase } from './DevStarterKitShowcase';
import {
  KitDoneCase,
  NewbieWeekCase,
  SignedInCase,
  SignInOfferCase,
  WalkSummaryCase,
} from './firstDaysCases';
import { FriendsCase, GiftOpenCase, TradeBoxCase } from './friendsAndBoxes';
import { GiftToastCase } from './GiftToastCase';
import { MapCase } from './MapCase';
import { ProfileCase } from './ProfileCase';
import { PouchCase } from './pouchCases';
import { StudyCase } from './StudyCase';
import { TradesCase } from './tradeCases';

/**
 * URL parameters, such as `dev` in `?dev=level`. `id` is the path segment after the page's name.
 */
type Names = Record<string, string | undefined>;

const DevBadgesRoute = () => <DevBadgesShowcase />;

const DevDrumRoute = ({ drumCase, auto, chargeCase }: Names) => (
  <Case>
    <DevDrumScene caseId={drumCase} auto={auto} chargeCase={chargeCase} />
  </Case>
);

const DevFindRoute = ({ findCase }: Names) => (
  <Case>
    <DevFindShowcase initialCase={findCase} />
  </Case>
);

const DevOnboardingRoute = ({ step, giftCase, codes }: Names) => (
  <DevOnboardingShowcase initialStep={step} giftCase={giftCase} codesOpen={codes === 'open'} />
);

const DevStarterKitRoute = () => <DevStarterKitShowcase />;

const DevStudyRoute = ({ studyCase, studied }: Names) => (
  <StudyCase name={studyCase} isStudied={studied === '1'} />
);

const SharePreviewRoute = ({ shareCase, era, png }: Names) => (
  <DevSharePreview caseId={shareCase} era={era} png={png === '1'} />
);

/** Pages with many cases each. The URL's parameters select one. */
export const pages: Record<string, (names: Names) => ReactNode> = {
  'album-closed': ({ key: albumKey, ...names }) => (
    <AlbumClosedCase {...names} albumKey={albumKey} />
  ),
  'app-update': ({ phase }) => <AppUpdateCase phase={phase} />,
  'dev-badges': DevBadgesRoute,
  'dev-drum': DevDrumRoute,
  'dev-find': DevFindRoute,
  'dev-onboarding': DevOnboardingRoute,
  'dev-starter-kit': DevStarterKitRoute,
  'dev-study': DevStudyRoute,
  friends: ({ giftCase }) => <FriendsCase name={giftCase} />,
  gift: ({ giftCase = '' }) => <GiftOpenCase name={giftCase} />,
  'gift-toast': ({ toastCase = '' }) => (
    <Case>
      <GiftToastCase name={toastCase} />
    </Case>
  ),
  map: ({ newbieCase }) => <MapCase newbieCase={newbieCase} />,
  'newbie-week': ({ newbieCase = '' }) => <NewbieWeekCase name={newbieCase} />,
  pouch: (names) => <PouchCase {...names} />,
  profile: (names) => <ProfileCase {...names} />,
  'share-preview': SharePreviewRoute,
  'sign-in-offer': ({ dev = '' }) => <SignInOfferCase name={dev} />,
  'signed-in': ({ dev = '' }) => <SignedInCase name={dev} />,
  'starter-kit': ({ dev = '', newbieCase }) => <KitDoneCase name={dev} newbieCase={newbieCase} />,
  'trade-box': ({ id = '' }) => <TradeBoxCase id={id} />,
  trades: ({ tradeCase }) => <TradesCase name={tradeCase} />,
  'walk-summary': ({ dev = '' }) => <WalkSummaryCase name={dev} />,
};

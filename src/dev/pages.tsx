import type { ReactNode } from 'react';
import { Case } from './Case';
import { AlbumClosedCase } from './showcases/AlbumClosedCase';
import { AppUpdateCase } from './showcases/AppUpdateCase';
import { DevBadgesShowcase } from './showcases/DevBadgesShowcase';
import { DevDrumScene } from './showcases/DevDrumScene';
import { DevFindShowcase } from './showcases/DevFindShowcase';
import { DevOnboardingShowcase } from './showcases/DevOnboardingShowcase';
import { DevSharePreview } from './showcases/DevSharePreview';
import { DevStarterKitShowcase } from './showcases/DevStarterKitShowcase';
import {
  KitDoneCase,
  NewbieWeekCase,
  SignedInCase,
  SignInOfferCase,
  WalkSummaryCase,
} from './showcases/firstDaysCases';
import { FriendsCase, GiftOpenCase, TradeBoxCase } from './showcases/friendsAndBoxes';
import { GiftToastCase } from './showcases/GiftToastCase';
import { MapCase } from './showcases/MapCase';
import { ProfileCase } from './showcases/ProfileCase';
import { PouchCase } from './showcases/pouchCases';
import { StudyCase } from './showcases/StudyCase';
import { TradesCase } from './showcases/tradeCases';

/** What an address names, as in `?dev=level`; `id` is what follows the page's own name. */
type Names = Record<string, string | undefined>;

/** Pages with a family of cases, which the address chooses from. */
export const pages: Record<string, (names: Names) => ReactNode> = {
  'album-closed': ({ key: albumKey, ...names }) => (
    <AlbumClosedCase {...names} albumKey={albumKey} />
  ),
  'app-update': ({ phase }) => <AppUpdateCase phase={phase} />,
  'dev-badges': () => <DevBadgesShowcase />,
  'dev-drum': ({ drumCase, auto, chargeCase }) => (
    <Case>
      <DevDrumScene caseId={drumCase} auto={auto} chargeCase={chargeCase} />
    </Case>
  ),
  'dev-find': ({ findCase }) => (
    <Case>
      <DevFindShowcase initialCase={findCase} />
    </Case>
  ),
  'dev-onboarding': ({ step, giftCase, codes }) => (
    <DevOnboardingShowcase initialStep={step} giftCase={giftCase} codesOpen={codes === 'open'} />
  ),
  'dev-starter-kit': () => <DevStarterKitShowcase />,
  'dev-study': ({ studyCase, studied }) => (
    <StudyCase name={studyCase} isStudied={studied === '1'} />
  ),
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
  'share-preview': ({ shareCase, era, png }) => (
    <DevSharePreview caseId={shareCase} era={era} png={png === '1'} />
  ),
  'sign-in-offer': ({ dev = '' }) => <SignInOfferCase name={dev} />,
  'signed-in': ({ dev = '' }) => <SignedInCase name={dev} />,
  'starter-kit': ({ dev = '', newbieCase }) => <KitDoneCase name={dev} newbieCase={newbieCase} />,
  'trade-box': ({ id = '' }) => <TradeBoxCase id={id} />,
  trades: ({ tradeCase }) => <TradesCase name={tradeCase} />,
  'walk-summary': ({ dev = '' }) => <WalkSummaryCase name={dev} />,
};

import { activityLog } from './ru/activityLog';
import { album } from './ru/album';
import { albumClosed } from './ru/albumClosed';
import { app } from './ru/app';
import { appUpdate } from './ru/appUpdate';
import { areal } from './ru/areal';
import { assemblies } from './ru/assemblies';
import { attribution } from './ru/attribution';
import { auth } from './ru/auth';
import { badge } from './ru/badge';
import { badges } from './ru/badges';
import { call } from './ru/call';
import { card } from './ru/card';
import { cardRarity } from './ru/cardRarity';
import { cardSeal } from './ru/cardSeal';
import { cardStory } from './ru/cardStory';
import { celebrate } from './ru/celebrate';
import { collection } from './ru/collection';
import { collectionTrack } from './ru/collectionTrack';
import { common } from './ru/common';
import { compass } from './ru/compass';
import { coverage } from './ru/coverage';
import { dataSources } from './ru/dataSources';
import { environment } from './ru/environment';
import { epoch } from './ru/epoch';
import { era } from './ru/era';
import { fifthScan } from './ru/fifthScan';
import { firstFinder } from './ru/firstFinder';
import { geo } from './ru/geo';
import { gifts } from './ru/gifts';
import { glossary } from './ru/glossary';
import { guestWall } from './ru/guestWall';
import { home } from './ru/home';
import { interval } from './ru/interval';
import { invite } from './ru/invite';
import { level } from './ru/level';
import { loginOffer } from './ru/loginOffer';
import { looks } from './ru/looks';
import { lowTideOffer } from './ru/lowTideOffer';
import { map } from './ru/map';
import { mapWeb } from './ru/mapWeb';
import { newbieWeek } from './ru/newbieWeek';
import { onboarding } from './ru/onboarding';
import { paleoDir } from './ru/paleoDir';
import { paleoEnv } from './ru/paleoEnv';
import { part } from './ru/part';
import { partGroup } from './ru/partGroup';
import { place } from './ru/place';
import { placeKind } from './ru/placeKind';
import { pointRefresh } from './ru/pointRefresh';
import { profile } from './ru/profile';
import { proximity } from './ru/proximity';
import { pushWorld } from './ru/pushWorld';
import { rock } from './ru/rock';
import { scan } from './ru/scan';
import { share } from './ru/share';
import { softAsk } from './ru/softAsk';
import { starterKit } from './ru/starterKit';
import { strongSignal } from './ru/strongSignal';
import { study } from './ru/study';
import { tabs } from './ru/tabs';
import { time } from './ru/time';
import { trades } from './ru/trades';
import { walkSummary } from './ru/walkSummary';
import { walkTask } from './ru/walkTask';
import { weather } from './ru/weather';
import { weatherStamp } from './ru/weatherStamp';
import { whereToLook } from './ru/whereToLook';
import { whileAway } from './ru/whileAway';

/** Sections in the order of the screens that read them; both languages list the same. */
export const ru = {
  app,
  strongSignal,
  tabs,
  onboarding,
  map,
  mapWeb,
  activityLog,
  auth,
  profile,
  geo,
  proximity,
  pushWorld,
  call,
  home,
  whereToLook,
  whileAway,
  pointRefresh,
  scan,
  celebrate,
  level,
  walkTask,
  weather,
  weatherStamp,
  albumClosed,
  album,
  common,
  card,
  cardRarity,
  cardSeal,
  cardStory,
  part,
  partGroup,
  assemblies,
  collectionTrack,
  collection,
  badges,
  badge,
  glossary,
  compass,
  time,
  era,
  epoch,
  interval,
  environment,
  rock,
  areal,
  place,
  placeKind,
  paleoDir,
  paleoEnv,
  attribution,
  dataSources,
  appUpdate,
  looks,
  lowTideOffer,
  coverage,
  newbieWeek,
  starterKit,
  guestWall,
  loginOffer,
  softAsk,
  share,
  gifts,
  trades,
  invite,
  walkSummary,
  study,
  firstFinder,
  fifthScan,
};

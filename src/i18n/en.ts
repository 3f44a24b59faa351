import { activityLog } from './en/activityLog';
import { album } from './en/album';
import { albumClosed } from './en/albumClosed';
import { app } from './en/app';
import { appUpdate } from './en/appUpdate';
import { areal } from './en/areal';
import { assemblies } from './en/assemblies';
import { attribution } from './en/attribution';
import { auth } from './en/auth';
import { badge } from './en/badge';
import { badges } from './en/badges';
import { call } from './en/call';
import { card } from './en/card';
import { cardRarity } from './en/cardRarity';
import { cardSeal } from './en/cardSeal';
import { cardStory } from './en/cardStory';
import { celebrate } from './en/celebrate';
import { collection } from './en/collection';
import { collectionTrack } from './en/collectionTrack';
import { common } from './en/common';
import { compass } from './en/compass';
import { coverage } from './en/coverage';
import { dataSources } from './en/dataSources';
import { environment } from './en/environment';
import { epoch } from './en/epoch';
import { era } from './en/era';
import { fifthScan } from './en/fifthScan';
import { firstFinder } from './en/firstFinder';
import { geo } from './en/geo';
import { gifts } from './en/gifts';
import { glossary } from './en/glossary';
import { guestWall } from './en/guestWall';
import { home } from './en/home';
import { interval } from './en/interval';
import { invite } from './en/invite';
import { level } from './en/level';
import { loginOffer } from './en/loginOffer';
import { looks } from './en/looks';
import { lowTideOffer } from './en/lowTideOffer';
import { map } from './en/map';
import { mapWeb } from './en/mapWeb';
import { newbieWeek } from './en/newbieWeek';
import { onboarding } from './en/onboarding';
import { paleoDir } from './en/paleoDir';
import { paleoEnv } from './en/paleoEnv';
import { part } from './en/part';
import { partGroup } from './en/partGroup';
import { place } from './en/place';
import { placeKind } from './en/placeKind';
import { pointRefresh } from './en/pointRefresh';
import { profile } from './en/profile';
import { proximity } from './en/proximity';
import { pushWorld } from './en/pushWorld';
import { rock } from './en/rock';
import { scan } from './en/scan';
import { share } from './en/share';
import { softAsk } from './en/softAsk';
import { starterKit } from './en/starterKit';
import { strongSignal } from './en/strongSignal';
import { study } from './en/study';
import { tabs } from './en/tabs';
import { time } from './en/time';
import { trades } from './en/trades';
import { walkSummary } from './en/walkSummary';
import { walkTask } from './en/walkTask';
import { weather } from './en/weather';
import { weatherStamp } from './en/weatherStamp';
import { whereToLook } from './en/whereToLook';
import { whileAway } from './en/whileAway';

/** Sections in the order of the screens that read them; both languages list the same. */
export const en = {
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

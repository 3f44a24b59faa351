import { activityLog } from './ru/activityLog';
import { albumClosed } from './ru/albumClosed';
import { app } from './ru/app';
import { auth } from './ru/auth';
import { call } from './ru/call';
import { celebrate } from './ru/celebrate';
import { geo } from './ru/geo';
import { home } from './ru/home';
import { level } from './ru/level';
import { map } from './ru/map';
import { mapWeb } from './ru/mapWeb';
import { onboarding } from './ru/onboarding';
import { pointRefresh } from './ru/pointRefresh';
import { profile } from './ru/profile';
import { proximity } from './ru/proximity';
import { pushWorld } from './ru/pushWorld';
import { scan } from './ru/scan';
import { strongSignal } from './ru/strongSignal';
import { tabs } from './ru/tabs';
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
};

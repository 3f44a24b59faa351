import { activityLog } from './en/activityLog';
import { albumClosed } from './en/albumClosed';
import { app } from './en/app';
import { auth } from './en/auth';
import { call } from './en/call';
import { celebrate } from './en/celebrate';
import { geo } from './en/geo';
import { home } from './en/home';
import { level } from './en/level';
import { map } from './en/map';
import { mapWeb } from './en/mapWeb';
import { onboarding } from './en/onboarding';
import { pointRefresh } from './en/pointRefresh';
import { profile } from './en/profile';
import { proximity } from './en/proximity';
import { pushWorld } from './en/pushWorld';
import { scan } from './en/scan';
import { strongSignal } from './en/strongSignal';
import { tabs } from './en/tabs';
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
};

import { activityLog } from './ru/activityLog';
import { app } from './ru/app';
import { auth } from './ru/auth';
import { call } from './ru/call';
import { geo } from './ru/geo';
import { map } from './ru/map';
import { mapWeb } from './ru/mapWeb';
import { onboarding } from './ru/onboarding';
import { profile } from './ru/profile';
import { proximity } from './ru/proximity';
import { pushWorld } from './ru/pushWorld';
import { strongSignal } from './ru/strongSignal';
import { tabs } from './ru/tabs';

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
};

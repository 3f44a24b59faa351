import { activityLog } from './en/activityLog';
import { app } from './en/app';
import { auth } from './en/auth';
import { call } from './en/call';
import { geo } from './en/geo';
import { map } from './en/map';
import { mapWeb } from './en/mapWeb';
import { onboarding } from './en/onboarding';
import { profile } from './en/profile';
import { proximity } from './en/proximity';
import { pushWorld } from './en/pushWorld';
import { strongSignal } from './en/strongSignal';
import { tabs } from './en/tabs';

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
};

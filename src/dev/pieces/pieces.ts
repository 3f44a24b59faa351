import type { ReactElement } from 'react';
import { album } from './album';
import { cards } from './cards';
import { hud } from './hud';
import { invites } from './invites';
import { kit } from './kit';
import { map } from './map';
import { points } from './points';
import { posters } from './posters';
import { reports } from './reports';
import { scanner } from './scanner';
import { screens } from './screens';
import { stones } from './stones';
import { study } from './study';
import { sweep } from './sweep';
import { terms } from './terms';
import { walks } from './walks';
import { wardrobe } from './wardrobe';

/** Cases without URL parameters, by page and name: `/stones/shelves`. */
export const pieces: Record<string, Record<string, ReactElement>> = {
  ...{ kit, screens, hud, map, points, sweep, reports, cards, posters, album },
  ...{ study, stones, scanner, wardrobe, walks, invites, terms },
};

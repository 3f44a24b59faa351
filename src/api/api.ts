import { accountApi } from './accountApi';
import { collectionApi } from './collectionApi';
import { mapApi } from './mapApi';
import { pouchApi } from './pouchApi';
import { scanApi } from './scanApi';
import { socialApi } from './socialApi';
import { walksApi } from './walksApi';

/** The game server, one method per endpoint. What an answer says of the player is in the stores before it returns. */
export const api = {
  ...accountApi,
  ...mapApi,
  ...scanApi,
  ...collectionApi,
  ...pouchApi,
  ...walksApi,
  ...socialApi,
};

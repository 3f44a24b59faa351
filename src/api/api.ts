import { accountApi } from './accountApi';
import { collectionApi } from './collectionApi';
import { mapApi } from './mapApi';
import { pouchApi } from './pouchApi';
import { scanApi } from './scanApi';
import { socialApi } from './socialApi';
import { walksApi } from './walksApi';

/**
 * The game server's API, one method per endpoint. The player's stores are updated before a method
 * returns.
 */
export const api = {
  ...accountApi,
  ...mapApi,
  ...scanApi,
  ...collectionApi,
  ...pouchApi,
  ...walksApi,
  ...socialApi,
};

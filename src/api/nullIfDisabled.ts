import { isApiStatus } from './apiErrors';

/** Returns null if the server has disabled the feature for this player. */
export async function nullIfDisabled<Answer>(read: () => Promise<Answer>): Promise<Answer | null> {
  try {
    return await read();
  } catch (error) {
    if (isApiStatus(error, 404)) return null;
    throw error;
  }
}

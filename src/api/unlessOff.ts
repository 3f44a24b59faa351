import { isApiStatus } from './apiErrors';

/** Null when the server has it switched off for this player. */
export async function unlessOff<Answer>(read: () => Promise<Answer>): Promise<Answer | null> {
  try {
    return await read();
  } catch (error) {
    if (isApiStatus(error, 404)) return null;
    throw error;
  }
}

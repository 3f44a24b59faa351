import { resolve } from 'node:path';
import { type RunningServer, type ServerOptions, startServer } from '../server/main.ts';
import { stop } from './run.ts';

const dataDir = resolve(process.env.DATA_DIR || '.data');
export const port = Number(process.env.PORT || 8080);
if (!Number.isInteger(port) || port < 0 || port > 65_535) {
  stop(
    `PORT is "${process.env.PORT}": set it to a number up to 65535, or leave it empty for 8080.`,
  );
}

/**
 * Starts the server on `PORT` with the data in `DATA_DIR`. If that fails, prints which setting to
 * change.
 */
export async function startLocalServer(options: ServerOptions = {}): Promise<RunningServer> {
  try {
    return await startServer({ port, dataDir, ...options });
  } catch (error) {
    const { name, code, syscall, message } = error as NodeJS.ErrnoException;
    // Anything but a plain `Error` is a bug in the code, so show its stack trace.
    if (name !== 'Error') throw error;
    if (syscall === 'listen') {
      stop(`Port ${options.port ?? port} is in use or not allowed: set PORT to another number.`);
    }
    if (!code) stop(message);
    stop(
      `Cannot write to the data folder ${dataDir} (${message}): free some space or change its permissions, ` +
        'or set DATA_DIR to another folder.',
    );
  }
}

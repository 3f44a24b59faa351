import { appState } from '@/platform/appState/appState';
import { device } from '@/platform/device/device';
import { type AppFolder, walkLogFolder } from '@/platform/files/files';
import { isPlayerStorageSealed } from './storageSeal';

const LOG_FILE = 'walk.log';
const PREDECESSOR_FILE = 'walk.log.1';
const ROTATION_BYTES = 1_000_000;
const BATCH_LINES = 50;
const FLUSH_DELAY_MS = 3000;
const DESCRIPTION_LENGTH = 500;

let buffer: string[] = [];
let flushTimer: ReturnType<typeof setTimeout> | undefined;
/**
 * Logging stops after the first failure, so that a full or broken storage cannot slow down the
 * game.
 */
let silenced = false;
let started = false;
let folder: AppFolder | undefined;

const logFolder = () => {
  folder ??= walkLogFolder();
  return folder;
};

/** "2026-03-09 18:04:05.007", by the device clock. */
function timestamp(now: Date): string {
  const pad = (value: number, length = 2) => String(value).padStart(length, '0');
  const date = [now.getFullYear(), pad(now.getMonth() + 1), pad(now.getDate())].join('-');
  const time = [now.getHours(), now.getMinutes(), now.getSeconds()].map((part) => pad(part));
  return `${date} ${time.join(':')}.${pad(now.getMilliseconds(), 3)}`;
}

/** Adds a line to the diagnostic log on the phone. Never throws. */
export function logWalk(tag: string, message: string): void {
  if (silenced) return;
  buffer.push(`${timestamp(new Date())} [${tag}] ${message}\n`);
  if (buffer.length >= BATCH_LINES) flushWalkLog();
  else flushTimer ??= setTimeout(flushWalkLog, FLUSH_DELAY_MS);
}

export function flushWalkLog(): void {
  clearTimeout(flushTimer);
  flushTimer = undefined;
  if (silenced || isPlayerStorageSealed() || buffer.length === 0) return;
  const text = buffer.join('');
  buffer = [];
  try {
    const log = logFolder().file(LOG_FILE);
    if (log.size() > ROTATION_BYTES) {
      logFolder().file(PREDECESSOR_FILE).delete();
      log.rename(PREDECESSOR_FILE);
    }
    logFolder().file(LOG_FILE).appendText(text);
  } catch {
    silenced = true;
  }
}

/**
 * Deletes the log, since it contains the player's positions. Throws if a file cannot be deleted.
 */
export function eraseWalkLog(): void {
  buffer = [];
  for (const name of [LOG_FILE, PREDECESSOR_FILE]) logFolder().file(name).delete();
}

type ErrorHandler = (error: unknown, isFatal?: boolean) => void;
type GlobalErrors = {
  getGlobalHandler(): ErrorHandler | undefined;
  setGlobalHandler(handler: ErrorHandler): void;
};

/** `errors` is React Native's `ErrorUtils`, which browsers don't have. */
function logUncaughtErrors(errors: GlobalErrors | undefined): void {
  if (!errors) return;
  const previous = errors.getGlobalHandler();
  errors.setGlobalHandler((error, isFatal) => {
    logWalk('js-error', `${isFatal ? 'FATAL ' : ''}${describeError(error)}`);
    flushWalkLog();
    previous?.(error, isFatal);
  });
}

export function initWalkLog(): void {
  if (started) return;
  started = true;
  logWalk('app', `start v${device.appVersion ?? '?'} android dev=${device.isDev}`);
  try {
    logWalk('app', `logdir ${logFolder().uri}`);
  } catch {
    // Ignored: the first write fails too, and stops the log.
  }
  logUncaughtErrors((globalThis as { ErrorUtils?: GlobalErrors }).ErrorUtils);
  appState.subscribe((state) => {
    if (state !== 'active') flushWalkLog();
  });
}

/** Describes any thrown value in one line: name, message and the top of the stack. */
export function describeError(error: unknown): string {
  if (!(error instanceof Error)) return String(error).slice(0, DESCRIPTION_LENGTH);
  const origin = error.stack?.split('\n').slice(1, 4).join(' <- ').trim();
  const description = `${error.name}: ${error.message}${origin ? ` | ${origin}` : ''}`;
  return description.slice(0, DESCRIPTION_LENGTH);
}

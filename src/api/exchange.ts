/** An answer read to its last byte. */
export type HttpAnswer = {
  status: number;
  statusText: string;
  headers: Headers;
  text: string;
};

export type HttpRequest = Omit<RequestInit, 'signal'> & { signal?: AbortSignal };

/** Why no answer came. The HTTP clients of phone and browser name their errors differently. */
export type HttpFailure = { reason: 'timeout' | 'aborted' | 'unreachable'; error: Error };

/** Aborts after the time limit, or when the caller does. */
export function makeAttemptSignal(timeoutMs: number, callerSignal?: AbortSignal) {
  const controller = new AbortController();
  let timedOut = false;
  const timer = setTimeout(() => {
    timedOut = true;
    controller.abort();
  }, timeoutMs);
  const abort = () => controller.abort();
  if (callerSignal?.aborted) abort();
  callerSignal?.addEventListener('abort', abort);
  return {
    signal: controller.signal,
    didTimeout: () => timedOut,
    cleanup: () => {
      clearTimeout(timer);
      callerSignal?.removeEventListener('abort', abort);
    },
  };
}

async function read(url: string, request: RequestInit): Promise<HttpAnswer> {
  const response = await fetch(url, request);
  const { status, statusText, headers } = response;
  return { status, statusText, headers, text: await response.text() };
}

function whenAborted(signal: AbortSignal): Promise<never> {
  return new Promise((_, reject) => {
    const fail = () => reject(new Error('Request aborted'));
    if (signal.aborted) fail();
    signal.addEventListener('abort', fail);
  });
}

/** One attempt. The time limit and the caller's signal hold until the last byte of the answer. */
export async function exchange(
  url: string,
  request: HttpRequest,
  timeoutMs: number,
): Promise<HttpAnswer | HttpFailure> {
  const limit = makeAttemptSignal(timeoutMs, request.signal);
  try {
    // Not every client gives up a body that has stalled when its request is aborted.
    return await Promise.race([
      read(url, { ...request, signal: limit.signal }),
      whenAborted(limit.signal),
    ]);
  } catch (thrown) {
    const error = thrown as Error;
    if (limit.didTimeout()) return { reason: 'timeout', error };
    const aborted = request.signal?.aborted || error.name === 'AbortError';
    return { reason: aborted ? 'aborted' : 'unreachable', error };
  } finally {
    limit.cleanup();
  }
}

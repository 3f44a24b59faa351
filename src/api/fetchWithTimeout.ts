/** A response whose body has been read completely. */
export type HttpResponse = {
  status: number;
  statusText: string;
  headers: Headers;
  text: string;
};

export type HttpRequest = Omit<RequestInit, 'signal'> & { signal?: AbortSignal };

/**
 * Why there was no response. The HTTP clients of phone and browser have different names for the
 * same errors.
 */
export type HttpFailure = { reason: 'timeout' | 'aborted' | 'unreachable'; error: Error };

/** Aborts after the timeout, or when the caller aborts. */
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

async function read(url: string, request: RequestInit): Promise<HttpResponse> {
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

/** Sends a request once. Timeout and abort signal also apply while the body is loading. */
export async function fetchWithTimeout(
  url: string,
  request: HttpRequest,
  timeoutMs: number,
): Promise<HttpResponse | HttpFailure> {
  const limit = makeAttemptSignal(timeoutMs, request.signal);
  try {
    // Some clients don't stop waiting for a stalled body when the request is aborted.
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

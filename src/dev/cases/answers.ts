import { ApiError } from '@/api/apiErrors';

/** Simulates a lost connection. */
export const networkFailure = (): never => {
  throw new TypeError('The case has no response for this request');
};

/** A request that stays pending forever. */
export const endlessAnswer = (): Promise<never> => new Promise(() => {});

/** Simulates an error response. */
export const refusedBy =
  (code: string, status = 409) =>
  (): never => {
    throw new ApiError(`dev: ${code}`, status, code, null);
  };

/** The response that leads to this state of a request. Without `ready`, the request fails. */
export const answerIn = <Answer>(phase: 'ready' | 'loading' | 'error', ready: Answer | null) =>
  phase === 'loading' ? endlessAnswer : (ready ?? networkFailure);

const answerMs = 700;

/** Returns the response after a short delay. If `answer` throws, the request fails. */
export const settled = <Answer>(answer: () => Answer): Promise<Answer> =>
  new Promise((resolve, reject) => {
    setTimeout(() => {
      try {
        resolve(answer());
      } catch (error) {
        reject(error);
      }
    }, answerMs);
  });

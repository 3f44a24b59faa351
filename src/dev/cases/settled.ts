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

/** A response that never arrives. */
export const hanging = (): Promise<never> => new Promise(() => {});

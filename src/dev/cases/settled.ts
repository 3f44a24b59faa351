const answerMs = 700;

/** An answer as the server would give it, after a moment. A thrown error is its refusal. */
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

/** An answer that never comes. */
export const hanging = (): Promise<never> => new Promise(() => {});

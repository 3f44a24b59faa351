export const tryAgainMs = 2000;

/**
 * Retries until the resource has loaded, so that a temporary network failure does not leave the map
 * or its images missing.
 */
export async function untilLoaded<Thing>(load: () => Promise<Thing>): Promise<Thing> {
  for (;;) {
    try {
      return await load();
    } catch {
      await new Promise((resume) => setTimeout(resume, tryAgainMs));
    }
  }
}

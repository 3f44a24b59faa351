const tryAgainMs = 2000;

/** A network that is gone for a while must not leave the player without a map, or signs without pictures. */
export async function untilLoaded<Thing>(load: () => Promise<Thing>): Promise<Thing> {
  for (;;) {
    try {
      return await load();
    } catch {
      await new Promise((resume) => setTimeout(resume, tryAgainMs));
    }
  }
}

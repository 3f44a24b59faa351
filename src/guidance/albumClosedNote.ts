let noted = false;

/** Called when the celebration of an album opens. */
export function noteAlbumClosedScreen(): void {
  noted = true;
}

/**
 * True once after such a celebration. The map then does not open another full-screen event
 * immediately.
 */
export function takeAlbumClosedNote(): boolean {
  const taken = noted;
  noted = false;
  return taken;
}

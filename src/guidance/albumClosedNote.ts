let noted = false;

/** Called when the celebration of an album opens. */
export function noteAlbumClosedScreen(): void {
  noted = true;
}

/**
 * True once after such a celebration. The celebration of the newbie week then waits until the next
 * return to the map.
 */
export function takeAlbumClosedNote(): boolean {
  const taken = noted;
  noted = false;
  return taken;
}

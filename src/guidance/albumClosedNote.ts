let noted = false;

/** The player comes from the celebration of an album. */
export function noteAlbumClosedScreen(): void {
  noted = true;
}

/** Whether there was one since this was last asked: the map then holds its next screen back for once. */
export function takeAlbumClosedNote(): boolean {
  const taken = noted;
  noted = false;
  return taken;
}

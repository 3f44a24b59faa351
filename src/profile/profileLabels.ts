/** Version and build number, for the end of the profile. */
export function buildLabel(version: string | null, build: string | null): string | null {
  if (!version) return null;
  return build ? `v${version} (${build})` : `v${version}`;
}

/** A short form of the player's id for support requests. */
export function shortOperatorId(userId: string): string | null {
  const id = userId.replace(/[^0-9a-z]/gi, '').toUpperCase();
  if (id.length < 8) return id || null;
  return `${id.slice(0, 4)}-${id.slice(4, 8)}`;
}

/** A version and its build, as the foot of the profile names them. */
export function buildLabel(version: string | null, build: string | null): string | null {
  if (!version) return null;
  return build ? `v${version} (${build})` : `v${version}`;
}

/** Enough of the player's id to name it to the support. */
export function shortOperatorId(userId: string): string | null {
  const id = userId.replace(/[^0-9a-z]/gi, '').toUpperCase();
  if (id.length < 8) return id || null;
  return `${id.slice(0, 4)}-${id.slice(4, 8)}`;
}

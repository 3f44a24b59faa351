/** The value as an object, `{}` for anything else. Use it to read unchecked input. */
export const asObject = (value: unknown): Record<string, unknown> =>
  typeof value === 'object' && value !== null ? (value as Record<string, unknown>) : {};

/** A phone runs the app once. Its browser twin tells what this is for. */
export const keepToOneWindow = (_keys: readonly string[]): void => {};

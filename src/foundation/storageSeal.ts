let isSealed = false;

/** While a deleted player is seen off the game still runs, but the phone keeps nothing of it. */
export const sealPlayerStorage = (sealed: boolean): void => {
  isSealed = sealed;
};

export const isPlayerStorageSealed = (): boolean => isSealed;

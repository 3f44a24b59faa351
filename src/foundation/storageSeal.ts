let isSealed = false;

/** Blocks writing player data while a player is being deleted. The game still runs meanwhile. */
export const sealPlayerStorage = (sealed: boolean): void => {
  isSealed = sealed;
};

export const isPlayerStorageSealed = (): boolean => isSealed;

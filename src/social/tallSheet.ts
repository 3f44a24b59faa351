/** For a sheet that shows a whole spare: with large letters, too, its last key is in view. */
export const tallSheet = { maxHeight: '96%' } as const;

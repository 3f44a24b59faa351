/** For sheets that show a whole spare: keeps the last button in view at a large font size. */
export const tallSheet = { maxHeight: '96%' } as const;

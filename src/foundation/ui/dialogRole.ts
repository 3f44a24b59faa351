/**
 * Marks an overlay as a dialog in browsers. TalkBack would treat the label as an element of its own,
 * and read the title twice.
 */
export const dialogRole = (_title: string) => ({});

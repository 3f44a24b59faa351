/** Lets players select a text in the browser. On phones use `selectable` or a copy button. */
export const selectableText = {};

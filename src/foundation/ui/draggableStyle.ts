/** Style for views that are dragged by a gesture of their own. Only browsers need it. */
export const draggableStyle = {};

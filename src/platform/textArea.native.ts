/** A phone's input does not say where its cursor is. */
export const goToEnd = () => {};

/** A phone's input grows with its text by itself. */
export const fitLines = () => {};

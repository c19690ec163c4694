/** Spread on a view whose buttons must not take the focus from a text field. On a phone none does. */
export const keepsFocus: object = {};

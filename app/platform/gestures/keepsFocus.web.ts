/** A browser moves the focus when the mouse goes down, and the button may be gone before it comes up. */
export const keepsFocus: object = { onMouseDown: (event: Event) => event.preventDefault() };

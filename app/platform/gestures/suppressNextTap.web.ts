/** A mouse drag ends in a click on whatever moved along under the pointer. Call this as it is let go. */
export function suppressNextTap(): void {
  const swallow = (click: MouseEvent) => click.stopPropagation();
  window.addEventListener("click", swallow, { capture: true, once: true });
  setTimeout(() => window.removeEventListener("click", swallow, { capture: true }));
}

/**
 * Turns mouse and touch events into a pull on a list. A press may become a pull if nothing under
 * it is scrolled; `move` then decides by its direction, and from there on reports distances until
 * `end` closes it. `start` is null when the press cannot be a pull, and `distance` is null until
 * it is one.
 */
const SLOP = 8;
/**
 * A drag of 40 pixels counts as a pull of 20.
 */
const RESISTANCE = 0.5;

interface PullEvents {
  /** The distance so far, while the list is held. */
  moved(distance: number): void;
  /**
   * Comes once for each pull, and not at all for a press that never became one.
   */
  released(distance: number): void;
}

/**
 * Looks from the touched element up to the container, whose own scroll position is not considered.
 */
function isScrolled(target: EventTarget | null, container: HTMLElement): boolean {
  for (let node = target; node instanceof Element && node !== container; node = node.parentElement) {
    if (node.scrollTop > 0) return true;
  }
  return false;
}

/** Reports a downward drag, by mouse or finger, that begins while the list inside is at its top. */
export function watchPull(container: HTMLElement, events: PullEvents): () => void {
  const watching = new AbortController();
  const options = { capture: true, passive: true, signal: watching.signal };
  // `preventDefault` has no effect in a passive listener, and the drag of an image or link must be
  // prevented.
  const cancelling = { ...options, passive: false };
  let start: { x: number; y: number } | null = null;
  let distance: number | null = null;
  let swallowClick = false;

  const pointOf = (event: MouseEvent | TouchEvent) => {
    const source = "touches" in event ? event.touches[0] : event;
    return { x: source?.clientX ?? 0, y: source?.clientY ?? 0 };
  };

  function begin(event: MouseEvent | TouchEvent) {
    swallowClick = false;
    const inField = event.target instanceof Element && event.target.matches("input, textarea");
    start = inField || isScrolled(event.target, container) ? null : pointOf(event);
  }

  function move(event: MouseEvent | TouchEvent) {
    if (!start) return;
    const { x, y } = pointOf(event);
    const down = y - start.y;
    if (distance === null) {
      if (Math.hypot(x - start.x, down) < SLOP) return;
      // Mostly sideways, such as 9 across and 4 down: the rest of this press is ignored, even if
      // it turns downward.
      if (down < Math.abs(x - start.x)) {
        start = null;
        return;
      }
      // To the row under the pointer this is a scroll, which ends its press and its long press.
      container.firstElementChild?.dispatchEvent(new Event("scroll"));
    }
    // Going back above the starting point gives 0, and the pull goes on.
    distance = Math.max(0, down * RESISTANCE);
    window.getSelection()?.removeAllRanges();
    events.moved(distance);
  }

  function end() {
    if (distance !== null) events.released(distance);
    // Must be read before `distance` is cleared. The click follows the release, and the next press
    // resets the flag.
    swallowClick = distance !== null;
    start = null;
    distance = null;
  }

  container.addEventListener("mousedown", begin, options);
  container.addEventListener("touchstart", begin, options);
  window.addEventListener("mousemove", move, options);
  window.addEventListener("touchmove", move, options);
  for (const name of ["mouseup", "touchend", "touchcancel"]) window.addEventListener(name, end, options);
  container.addEventListener("dragstart", (event) => start && event.preventDefault(), cancelling);
  container.addEventListener(
    "click",
    (event) => {
      // A click made with the keyboard has a `detail` of 0 and is let through.
      if (swallowClick && event.detail > 0) event.stopPropagation();
    },
    options,
  );
  return () => watching.abort();
}

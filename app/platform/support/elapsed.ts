/** Milliseconds on a clock that only goes forward, for durations. The phone's own can be set back while the app runs. */
export const elapsed = () => performance.now();

import { createObservable } from "@/platform/support/listeners";

interface Toast {
  message: string;
  position: "center" | "bottom";
}

interface ToastOptions {
  /** In milliseconds. */
  duration?: number;
  position?: Toast["position"];
}

export const shownToast = createObservable<Toast | undefined>(undefined);
let timer: ReturnType<typeof setTimeout> | undefined;

/** Shows a short text that goes by itself, in place of the one showing. An error shows its message. */
export function showToast(text: unknown, { duration = 2000, position = "center" }: ToastOptions = {}) {
  const message = text instanceof Error ? text.message : String(text ?? "");
  if (message === "") return;
  clearTimeout(timer);
  timer = setTimeout(() => shownToast.set(undefined), duration);
  shownToast.set({ message, position });
}

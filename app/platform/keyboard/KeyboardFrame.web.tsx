import type { ReactNode } from "react";

/** A browser moves between fields with the Tab key. */
export const KeyboardFrame = ({ children }: { children: ReactNode; doneText: string }) => children;

export const KeyboardToolbarRoom = () => null;

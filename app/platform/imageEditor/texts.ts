import { createContext } from "react";

/** The app's `translate`, which this layer cannot import. */
export const TranslateContext = createContext((text: string) => text);

import type { FunctionComponent } from "react";
import type { CellRendererProps } from "react-native";

/** For a list's `CellRendererComponent`. On phones the list's own cell reports every move, so there is none. */
export const ListCell: FunctionComponent<CellRendererProps<unknown>> | undefined = undefined;

import type { rootReducers } from "./rootReducers";

type SharedState = { [Name in keyof typeof rootReducers]: ReturnType<(typeof rootReducers)[Name]> };

/** The whole state. A feature that owns a slice merges its row in beside the slice. */
export interface RootState extends SharedState {}

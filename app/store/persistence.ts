import type { Reducer } from "redux";
import { createTransform, type PersistedState, persistReducer } from "redux-persist";
import autoMergeLevel2 from "redux-persist/lib/stateReconciler/autoMergeLevel2";
import { Constant } from "@/core/Constant";
import { logFailure } from "@/core/debugLog";
import { asRecord } from "@/core/json";
import { getStoredText } from "@/core/storage";
import { keyValueStore } from "@/platform/keyValueStore";
import type { RootState } from "./RootState";
import type { SavedSlices } from "./StoreFeature";

export const sharedSavedSlices: SavedSlices = {
  // The saved entry is plain text, so the session id, the answer holding it and the push token stay out.
  loginReducer: ({ sessionId, response, param: { deviceToken, ...param }, ...login }) => ({
    ...login,
    param,
  }),
  themeReducer: true,
  skipWelcomeReducer: true,
  quickAccessToChatReducer: true,
  isCmntInterestConfiguredReducer: true,
  isManualCloseCustomiseInterestReducer: true,
};

/** The login slice gets its session id back from where secrets are kept. */
async function withSessionId(restored: PersistedState): Promise<PersistedState> {
  if (!restored) return undefined;
  const sessionId = await getStoredText(Constant.ZR_SESSION_ID);
  return Object.assign(restored, {
    loginReducer: { ...asRecord(asRecord(restored).loginReducer), sessionId },
  });
}

/** Saves the given slices under "root" in the background, and restores them field by field. */
export function withPersistence(reducer: Reducer<RootState>, saved: SavedSlices) {
  const savedForms = saved as Record<string, true | ((slice: unknown) => object)>;
  const toSavedForm = createTransform(
    (slice, name) => {
      const form = savedForms[String(name)];
      return typeof form === "function" ? form(slice) : slice;
    },
    (slice) => slice,
  );
  return persistReducer<RootState>(
    {
      key: "root",
      storage: keyValueStore,
      whitelist: Object.keys(saved),
      transforms: [toSavedForm],
      stateReconciler: autoMergeLevel2,
      migrate: withSessionId,
      // A slow read must not count as an empty one, which would then be saved over it.
      timeout: 0,
      writeFailHandler: (error) => logFailure("saving the store", error),
    },
    reducer,
  );
}

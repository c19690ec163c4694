/*
 * Turns a member's avatar file name into a data URI for the store, and stores the member's details
 * whether or not there is a picture.
 */
import { put } from "redux-saga/effects";
import { callZRGetImage } from "@/core/files/download";
import { type getUserAvatarURI, setUserAvatarURI } from "@/store/actions/avatar";
import { awaited, type Workflow } from "./effects";

export function* userAvatarSagaAsync({ userInfo }: ReturnType<typeof getUserAvatarURI>): Workflow {
  const { avatar } = userInfo;
  if (!avatar) {
    // The empty object means no picture, whereas the undefined of a failed download lets the same
    // member's earlier one stay.
    yield put(setUserAvatarURI(userInfo, {}));
    return;
  }
  const [id = ""] = avatar.split(".");
  const base64 = yield* awaited(callZRGetImage(id, avatar, "1").catch(() => undefined));
  yield put(setUserAvatarURI(userInfo, base64 ? { uri: `data:image/jpeg;base64,${base64}` } : undefined));
}

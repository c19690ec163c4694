import { Keyboard } from "react-native";
import { AppSession } from "@/core/AppSession";
import { logFailure } from "@/core/debugLog";
import { delay } from "@/core/delay";
import {
  requestCameraPermission,
  requestReadStoragePermission,
  showSettingAlert,
} from "@/core/device/permissions";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import { device } from "@/platform/device";
import { pickers } from "@/platform/pickers";
import type { PickedFile, PickOptions, PickResult } from "@/platform/pickers/types";
import { setImagePicker } from "@/store/actions/overlays";
import { openPhotoEditor } from "./photoEditing";

export interface PickRequest extends PickOptions {
  /** Passes a picture through the photo editor. */
  edit?: boolean;
  cancelAction?: () => void;
  errorAction?: () => void;
}

interface Source {
  requestPermission(): Promise<boolean>;
  refusal: string;
  open(options: PickOptions): Promise<PickResult>;
}

const camera: Source = {
  requestPermission: requestCameraPermission,
  refusal: "You have disabled Camera access permission. Please enable it in Settings.",
  open: (options) => pickers.camera({ cameraType: "back", mediaType: "photo", ...options }),
};

const library: Source = {
  requestPermission: requestReadStoragePermission,
  refusal: "You have disabled Photo Library access permission. Please enable it in Settings.",
  open: (options) =>
    pickers.library({
      mediaType: "mixed",
      maxWidth: 1000,
      maxHeight: 1000,
      quality: 1,
      videoQuality: "low",
      durationLimit: 600,
      ...options,
    }),
};

async function pickFrom(source: Source, { edit, cancelAction, errorAction, ...options }: PickRequest) {
  // Behind the system's own picker, a notification can open another.
  const screen = NavigationService.screenInFront();
  const isAllowed = await source.requestPermission();
  const explainRefusal = () => showSettingAlert(source.refusal);
  // Android's pickers decide for themselves whether they can open.
  if (!isAllowed && device.os === "ios") {
    explainRefusal();
    return undefined;
  }

  const result = await source.open(options);
  if (result.status === "picked") {
    const [file] = result.files;
    return edit && file.type.startsWith("image") ? openPhotoEditor(file, screen) : file;
  }
  Keyboard.dismiss();
  if (result.status === "failed") {
    if (isAllowed) logFailure("picker", result.error);
    else explainRefusal();
  }
  (result.status === "failed" ? errorAction : cancelAction)?.();
  return undefined;
}

/** Gives nothing when the member cancels or refuses, or the camera fails. */
export const inputCamera = (request: PickRequest = {}): Promise<PickedFile | undefined> =>
  pickFrom(camera, request);

/** Gives nothing when the member cancels or refuses, or the library fails. */
export const inputGallery = (request: PickRequest = {}): Promise<PickedFile | undefined> =>
  pickFrom(library, request);

/** Any number of files unless `selectionLimit` says otherwise; none when it is cancelled or fails. */
export async function openMultipleImagePicker(options: PickOptions = {}): Promise<PickedFile[]> {
  // The sheet that led here has to be gone first.
  await delay(200);
  const result = await pickers.library({ selectionLimit: 0, ...options });
  if (result.status === "failed") logFailure("picker", result.error);
  return result.status === "picked" ? result.files : [];
}

export interface ImagePickerSheet {
  title?: string;
  sources: { camera?: boolean; photo?: boolean; video?: boolean };
  edit?: boolean;
  /** Further entries, already translated. */
  extraLabels?: string[];
  /** Told the label of any entry that is no source, "Cancel" included. */
  onOtherChoice?: (label: string) => void;
}

/** Lets the member choose where a picture comes from, and gives what was picked there. */
export function openImagePicker({
  title = "",
  sources,
  edit,
  extraLabels = [],
  onOtherChoice,
}: ImagePickerSheet): Promise<PickedFile | undefined> {
  const offers: [label: string, pick: () => Promise<PickedFile | undefined>][] = [];
  if (sources.camera) offers.push(["Camera", () => inputCamera({ edit })]);
  if (sources.photo && sources.video)
    offers.push(["Photo & Video Library", () => inputGallery({ edit, mediaType: "mixed" })]);
  else if (sources.photo) offers.push(["Photo Library", () => inputGallery({ edit, mediaType: "photo" })]);
  const labels = [...offers.map(([label]) => translate(label)), ...extraLabels, translate("Cancel")];

  return new Promise((resolve) => {
    const session = AppSession.getInstance();
    session.setOpenImagePicker(true);
    session.dispatch(
      setImagePicker(title, labels, (index) => {
        const pick = offers[index]?.[1];
        resolve(pick?.());
        if (!pick) onOtherChoice?.(labels[index] ?? "");
      }),
    );
  });
}

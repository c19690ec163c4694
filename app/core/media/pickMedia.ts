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
import type { CropOptions } from "@/platform/imageEditor";
import { pickers } from "@/platform/pickers";
import type { PickedFile, PickOptions, PickResult } from "@/platform/pickers/types";
import { setImagePicker } from "@/store/actions/overlays";
import { isPickOpen, openPicks } from "./openPicks";
import { openImageCropper, openPhotoEditor } from "./photoEditing";

interface Finish {
  /** Passes a picture through the photo editor. */
  edit?: boolean;
  /** Passes a picture through the cropper. */
  crop?: Partial<CropOptions>;
}

export interface PickRequest extends PickOptions, Finish {}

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

// The picker has to be gone before the next screen can open.
const PICKER_CLOSE_MS = 500;

const CANCELLED = { status: "cancelled" } as const;

/** Picks for the screen in front. Once the member has called it off, nothing comes of what the picker still answers. */
async function pick(open: () => Promise<PickResult>, { edit, crop }: Finish = {}): Promise<PickResult> {
  // Behind the system's own picker, a notification can open another.
  const screen = NavigationService.screenInFront();
  if (isPickOpen(screen)) return CANCELLED;
  let cancel = () => {};
  const calledOff = new Promise<PickResult>((resolve) => {
    cancel = () => resolve(CANCELLED);
  });
  const request = { screen, cancel };
  openPicks.add(request);
  try {
    const result = await Promise.race([open(), calledOff]);
    if (result.status !== "picked" || !(edit || crop)) return result;
    const [file] = result.files;
    if (!file.type.startsWith("image")) return result;

    const ending = await Promise.race([delay(PICKER_CLOSE_MS), calledOff]);
    if (ending) return ending;
    const finished = await (crop ? openImageCropper(file, crop, screen) : openPhotoEditor(file, screen));
    return finished ? { status: "picked", files: [finished] } : CANCELLED;
  } finally {
    openPicks.end(request);
  }
}

/** Fails only for reasons that the member doesn't know yet: a refusal is answered here. */
async function pickFrom(
  source: Source,
  options: PickOptions,
  run: (open: () => Promise<PickResult>) => Promise<PickResult>,
): Promise<PickResult> {
  let isAllowed = true;
  const result = await run(async () => {
    isAllowed = await source.requestPermission();
    // Android's pickers decide for themselves whether they can open.
    if (isAllowed || device.os === "android") return source.open(options);
    return { status: "failed", error: source.refusal };
  });
  if (result.status !== "failed") return result;
  if (!isAllowed) {
    showSettingAlert(source.refusal);
    return CANCELLED;
  }
  logFailure("picker", result.error);
  return result;
}

async function inputFrom(source: Source, { edit, crop, ...options }: PickRequest) {
  const result = await pickFrom(source, options, (open) => pick(open, { edit, crop }));
  if (result.status === "picked") return result.files[0];
  Keyboard.dismiss();
  return undefined;
}

/** Gives nothing when the member cancels or refuses, or the camera fails. */
export const inputCamera = (request: PickRequest = {}): Promise<PickedFile | undefined> =>
  inputFrom(camera, request);

/** Gives nothing when the member cancels or refuses, or the library fails. */
export const inputGallery = (request: PickRequest = {}): Promise<PickedFile | undefined> =>
  inputFrom(library, request);

/** Offers any kind of file unless media types are given. */
export const inputDocument = (mimeTypes?: string[]): Promise<PickResult> =>
  pick(() => pickers.document(mimeTypes));

/** Picks what is sent by itself. The screen is left free, as a long video takes a minute to get ready. */
export const pickToSend = {
  video: () => pickFrom(library, { mediaType: "video" }, (open) => open()),
  document: () => pickers.document(),
};

/** Any number of files unless `selectionLimit` says otherwise; none when it is cancelled or fails. */
export async function openMultipleImagePicker({ crop, ...options }: PickRequest = {}): Promise<PickedFile[]> {
  const open = async () => {
    // The sheet that led here has to be gone first.
    await delay(200);
    return pickers.library({ selectionLimit: 0, ...options });
  };
  const result = await pick(open, { crop });
  if (result.status === "failed") logFailure("picker", result.error);
  return result.status === "picked" ? result.files : [];
}

export interface ImagePickerSheet extends Finish {
  title?: string;
  sources: { camera?: boolean; photo?: boolean; video?: boolean };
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
  crop,
  extraLabels = [],
  onOtherChoice,
}: ImagePickerSheet): Promise<PickedFile | undefined> {
  const finish = { edit, crop };
  const offers: [label: string, pick: () => Promise<PickedFile | undefined>][] = [];
  if (sources.camera) offers.push(["Camera", () => inputCamera(finish)]);
  if (sources.photo && sources.video)
    offers.push(["Photo & Video Library", () => inputGallery({ ...finish, mediaType: "mixed" })]);
  else if (sources.photo)
    offers.push(["Photo Library", () => inputGallery({ ...finish, mediaType: "photo" })]);
  const labels = [...offers.map(([label]) => translate(label)), ...extraLabels, translate("Cancel")];

  return new Promise((resolve) => {
    const session = AppSession.getInstance();
    session.setOpenImagePicker(true);
    session.dispatch(
      setImagePicker(title, labels, (index) => {
        const choose = offers[index]?.[1];
        resolve(choose?.());
        if (!choose) onOtherChoice?.(labels[index] ?? "");
      }),
    );
  });
}

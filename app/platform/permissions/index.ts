import type { PermissionResponse } from "expo";
import { getRecordingPermissionsAsync, requestRecordingPermissionsAsync } from "expo-audio";
import { getCalendarPermissions, requestCalendarPermissions } from "expo-calendar";
import * as Contacts from "expo-contacts";
import * as ImagePicker from "expo-image-picker";
import * as Location from "expo-location";
import * as MediaLibrary from "expo-media-library";
import * as Notifications from "expo-notifications";
import {
  Alert,
  type Permission,
  // biome-ignore lint/correctness/useReactNativePlatformComponents: only the Android gates call it
  PermissionsAndroid,
  type TurboModule,
  TurboModuleRegistry,
} from "react-native";
import { appState } from "@/platform/appState";
import { device } from "@/platform/device";
import { createTurns } from "@/platform/support/turns";
import type { PermissionName, PermissionStatus, Permissions, Rationale } from "./types";

interface Gate {
  check(): Promise<PermissionStatus>;
  request(rationale?: Rationale): Promise<PermissionStatus>;
}

type Ask = () => Promise<PermissionResponse>;

function toStatus({ granted, status, canAskAgain }: PermissionResponse): PermissionStatus {
  if (granted) return "granted";
  if (status === "undetermined") return "undetermined";
  return canAskAgain ? "denied" : "blocked";
}

const moduleGate = (check: Ask, request: Ask): Gate => ({
  check: async () => toStatus(await check()),
  request: async () => toStatus(await request()),
});

interface AndroidPermissions extends TurboModule {
  /** Whether the member has refused once. */
  shouldShowRequestPermissionRationale(permission: Permission): Promise<boolean>;
}

/**
 * React Native loses an alert that is asked for while another app is in front. So each return shows the explanation
 * anew, which closes one that is still open.
 */
async function explain({ title, message, buttonNeutral, buttonNegative, buttonPositive }: Rationale) {
  let stopWatching = () => {};
  const isAgreed = await new Promise<boolean>((resolve) => {
    let shown = 0;
    function show() {
      const own = ++shown;
      const answer = (agreed: boolean) => () => {
        if (own === shown) resolve(agreed);
      };
      const buttons = [
        { text: buttonNeutral, onPress: answer(false) },
        { text: buttonNegative, onPress: answer(false) },
        { text: buttonPositive, onPress: answer(true) },
      ];
      Alert.alert(title, message, buttons, { cancelable: true, onDismiss: answer(false) });
    }
    stopWatching = appState.onChange((status) => {
      if (status === "active") show();
    });
    show();
  });
  stopWatching();
  return isAgreed;
}

/**
 * React Native would put Android's question whichever button of the explanation is pressed, and a second refusal is
 * final.
 */
const explained = (permission: Permission, ask: () => Promise<PermissionStatus>): Gate["request"] =>
  async function request(rationale) {
    const android = TurboModuleRegistry.get<AndroidPermissions>("PermissionsAndroid");
    const isDue = rationale && (await android?.shouldShowRequestPermissionRationale(permission));
    return isDue && !(await explain(rationale)) ? "denied" : ask();
  };

const androidGate = (permission: Permission): Gate => ({
  check: async () => ((await PermissionsAndroid.check(permission)) ? "granted" : "denied"),
  request: explained(permission, async () => {
    const result = await PermissionsAndroid.request(permission);
    return result === "never_ask_again" ? "blocked" : result;
  }),
});

/** The native modules write only for an app that may read too. */
function readingAndWriting(read: Gate, write: Gate): Gate {
  return {
    async check() {
      const status = await read.check();
      return status === "granted" ? write.check() : status;
    },
    async request(rationale) {
      const status = await read.request(rationale);
      return status === "granted" ? write.request(rationale) : status;
    },
  };
}

const OPEN_GATE: Gate = { check: async () => "granted", request: async () => "granted" };

const notifications = moduleGate(Notifications.getPermissionsAsync, Notifications.requestPermissionsAsync);
const location = moduleGate(
  Location.getForegroundPermissionsAsync,
  Location.requestForegroundPermissionsAsync,
);
const contacts = moduleGate(Contacts.getPermissionsAsync, Contacts.requestPermissionsAsync);
const calendar = moduleGate(getCalendarPermissions, requestCalendarPermissions);

const PRECISE = "android.permission.ACCESS_FINE_LOCATION";
const androidLocation: Gate = {
  // Granted for either position.
  check: location.check,
  // Since Android 12 the precise one can only be asked for together with the approximate one.
  request: device.apiLevel >= 31 ? explained(PRECISE, location.request) : androidGate(PRECISE).request,
};

const androidContacts = androidGate("android.permission.READ_CONTACTS");
const androidCalendar = androidGate("android.permission.READ_CALENDAR");

const ANDROID_GATES: Record<PermissionName, Gate> = {
  camera: androidGate("android.permission.CAMERA"),
  microphone: androidGate("android.permission.RECORD_AUDIO"),
  // Newer versions refuse the storage permissions, and need none to pick or save a picture.
  photoLibrary: device.apiLevel >= 33 ? OPEN_GATE : androidGate("android.permission.READ_EXTERNAL_STORAGE"),
  photoLibraryAdd:
    device.apiLevel >= 33 ? OPEN_GATE : androidGate("android.permission.WRITE_EXTERNAL_STORAGE"),
  contacts: androidContacts,
  contactsWrite: readingAndWriting(androidContacts, androidGate("android.permission.WRITE_CONTACTS")),
  calendar: androidCalendar,
  calendarWrite: readingAndWriting(androidCalendar, androidGate("android.permission.WRITE_CALENDAR")),
  location: androidLocation,
  locationAlways: androidLocation,
  notifications,
};

const IOS_GATES: Record<PermissionName, Gate> = {
  camera: moduleGate(ImagePicker.getCameraPermissionsAsync, ImagePicker.requestCameraPermissionsAsync),
  microphone: moduleGate(getRecordingPermissionsAsync, requestRecordingPermissionsAsync),
  photoLibrary: moduleGate(MediaLibrary.getPermissionsAsync, MediaLibrary.requestPermissionsAsync),
  photoLibraryAdd: moduleGate(
    () => MediaLibrary.getPermissionsAsync(true),
    () => MediaLibrary.requestPermissionsAsync(true),
  ),
  contacts,
  contactsWrite: contacts,
  calendar,
  calendarWrite: calendar,
  location,
  locationAlways: {
    check: location.check,
    async request() {
      const firstTime = (await location.check()) === "undetermined";
      const status = await location.request();
      if (firstTime && status === "granted")
        await Location.requestBackgroundPermissionsAsync().catch(() => {});
      return status;
    },
  },
  notifications,
};

const gates = device.os === "ios" ? IOS_GATES : ANDROID_GATES;

// Android cancels a request made while another's dialog is up, and a first start asks for two at once.
const inTurn = createTurns();

const check: Permissions["check"] = (name) => gates[name].check().catch(() => "denied");

export const permissions: Permissions = {
  check,
  request: (name, rationale) =>
    inTurn(async () => {
      // Android asks for the precise position again and again, though the approximate one was allowed.
      const status = await check(name);
      return status === "granted" ? status : gates[name].request(rationale);
    }).catch(() => "denied"),
};

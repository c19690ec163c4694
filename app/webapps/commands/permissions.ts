/*
 * Lets a page look up or ask for a device permission and hear whether it is granted. The table
 * binds each command to a device function, wrapped by `checks` or by `requests`, and both hand
 * their outcome to `answers`. Looking never prompts the member from here, while asking may end in
 * an alert about the settings.
 */
import { checkFCMPermission, requestFCMPermission } from "@/chat/engine/notifications/pushPermission";
import {
  checkCameraPermission,
  checkLocationPermission,
  checkMicrophonePermission,
  checkReadStoragePermission,
  checkWriteStoragePermission,
  globalCheckCalendarPermission,
  requestCameraPermission,
  requestLocationPermission,
  requestMicrophonePermission,
  requestReadCalendarPermission,
  requestReadStoragePermission,
  requestWriteCalendarPermission,
  requestWriteStoragePermission,
  showSettingAlert,
} from "@/core/device/permissions";
import { device } from "@/platform/device";
import { answers, type CommandFamily } from "./Command";

type Question = () => Promise<boolean>;

/**
 * A check that rejects counts as not granted, so the outcome is false and not an error.
 */
const checks = (check: Question) => answers(() => check().catch(() => false));

/** Android asks again by itself, except for notifications; iOS only through its settings. */
const requests = (request: Question, subject: string, { alsoOnAndroid = false } = {}) =>
  answers(async () => {
    // A rejection ends the job here, so the alert follows only a plain refusal.
    const isGranted = await request();
    // Camera refused on Android: no alert. Notifications refused on Android: an alert, through
    // `alsoOnAndroid`.
    if (!isGranted && (alsoOnAndroid || device.os === "ios"))
      showSettingAlert(`You have disabled ${subject} permission. Please enable it in Settings.`);
    // The alert isn't waited for, so the outcome stays false even if the member then grants the
    // permission in the settings.
    return isGranted;
  });

/**
 * Reading and writing the calendar share one check but have a request each.
 */
export const permissionCommands: CommandFamily = {
  bare: {
    CHECK_CAMERA_PERMISSION: checks(checkCameraPermission),
    CHECK_MICROPHONE_PERMISSION: checks(checkMicrophonePermission),
    CHECK_LOCATION_PERMISSION: checks(checkLocationPermission),
    CHECK_READ_CALENDAR_PERMISSION: checks(globalCheckCalendarPermission),
    CHECK_WRITE_CALENDAR_PERMISSION: checks(globalCheckCalendarPermission),
    CHECK_READ_STORAGE_PERMISSION: checks(checkReadStoragePermission),
    CHECK_WRITE_STORAGE_PERMISSION: checks(checkWriteStoragePermission),
    CHECK_FCM_PERMISSION: checks(checkFCMPermission),
    REQUEST_CAMERA_PERMISSION: requests(requestCameraPermission, "Camera access"),
    REQUEST_MICROPHONE_PERMISSION: requests(requestMicrophonePermission, "Microphone access"),
    REQUEST_LOCATION_PERMISSION: requests(requestLocationPermission, "Location access"),
    REQUEST_READ_CALENDAR_PERMISSION: requests(requestReadCalendarPermission, "Calendar access"),
    REQUEST_WRITE_CALENDAR_PERMISSION: requests(requestWriteCalendarPermission, "Calendar access"),
    REQUEST_READ_STORAGE_PERMISSION: requests(requestReadStoragePermission, "Photo Library access"),
    REQUEST_WRITE_STORAGE_PERMISSION: requests(requestWriteStoragePermission, "Photo Library access"),
    REQUEST_FCM_PERMISSION: requests(requestFCMPermission, "Notifications", { alsoOnAndroid: true }),
  },
};

/*
 * Answers questions about the phone and the app, mostly straight from the platform at each call;
 * the app version comes from `Constant` instead, and any system but iOS counts as Android.
 */
import { device } from "@/platform/device";
import { random } from "@/platform/random";
import { Constant } from "./Constant";

export const getDeviceUniqueId = (): Promise<string> => device.uniqueId();

export const getAppVersion = (): string => (device.os === "ios" ? Constant.IOS : Constant.ANDROID);

export const getSystemOSVersion = (): string => device.osVersion;

export const getDeviceType = (): "iOS" | "Android" => (device.os === "ios" ? "iOS" : "Android");

export const getDeviceModel = (): string => device.model;

export const getRandomUUID = (): string => random.uuid();

import { asText } from "@/core/json";
import type { Nullable } from "@/core/pickFields";
import { getStoredText, storeAsyncStorageData } from "@/core/storage";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { callZRGetSetting } from "@/core/webService/commonCalls";
import { request } from "@/core/webService/request";

/** What the screen shows of the last backup. There is one exactly when it has a name. */
export interface BackupSummary {
  backupFileName: string;
  /** In bytes. */
  backupFileSize: string;
  backupFileDate: string;
}

export interface BackupSetting extends BackupSummary {
  /** The date that went into the zip's password; "" for a zip without one. */
  backupUserDate: string;
  userKey: string;
}

type BackupOnWire = Nullable<Record<keyof BackupSetting, string | number>>;

declare module "@/profile/edit/api" {
  interface MySetting extends BackupOnWire {}
}

declare module "@/core/webService/operations" {
  interface SettingChanges {
    backupFileName?: string;
    backupFileSize?: number;
    backupUserDate?: string;
  }
}

const CACHE_KEYS = ["backupFileName", "backupFileSize", "backupFileDate"] as const;

export async function getBackupInfoFromAsyncStorage(): Promise<BackupSummary> {
  const [backupFileName = "", backupFileSize = "", backupFileDate = ""] = await Promise.all(
    CACHE_KEYS.map(getStoredText),
  );
  return { backupFileName, backupFileSize, backupFileDate };
}

/** Maps the server's fields, and caches those that are shown for when the phone is offline. */
async function takeBackupSetting(fields: BackupOnWire): Promise<BackupSetting> {
  const setting = {
    backupFileName: asText(fields.backupFileName),
    backupFileSize: asText(fields.backupFileSize),
    backupFileDate: asText(fields.backupFileDate),
    backupUserDate: asText(fields.backupUserDate),
    userKey: asText(fields.userKey),
  };
  await Promise.all(CACHE_KEYS.map((key) => storeAsyncStorageData(key, setting[key])));
  return setting;
}

/** Rejects without an answer. A refusal is alerted and gives nothing. */
export async function fetchBackupSetting(): Promise<BackupSetting | undefined> {
  const { data } = await callZRGetSetting();
  if (data && !checkValidResponse(data)) return undefined;
  if (!data?.mySetting) throw new Error("The answer holds no settings");
  return takeBackupSetting(data.mySetting);
}

/** Makes an uploaded zip the member's backup. Rejects without an answer; a refusal is alerted and gives nothing. */
export async function recordBackup(
  backup: { backupFileName: string; backupFileSize: number; backupUserDate: string },
  userKey: string,
): Promise<BackupSetting | undefined> {
  const answer = await request(WebServiceURL.SAVE_SETTING, backup);
  if (!answer) throw new Error("saveSetting was not answered");
  return checkValidResponse(answer) ? takeBackupSetting({ ...answer, userKey }) : undefined;
}

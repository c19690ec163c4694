/*
 * Keeps a stored list of offline attendance values, with one entry for each type that has any.
 * Storing appends to the type's entry or creates it, and resetting removes it. Both read and
 * rewrite the whole list, so they have to run through inTurn.
 */
import { Constant } from "@/core/Constant";
import { isRecord } from "@/core/json";
import { getAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { createTurns } from "@/platform/support/turns";

interface QRAttendanceOfflineEntry {
  type: number;
  /** The values stored for this type, joined by "|". */
  data: string;
  status: "";
}

// A page sends its changes without waiting, and each one reads the list and writes it back.
const inTurn = createTurns();

const isEntry = (value: unknown): value is QRAttendanceOfflineEntry => isRecord(value);

async function readList(): Promise<QRAttendanceOfflineEntry[] | undefined> {
  const stored = await getAsyncStorageData(Constant.QR_ATTENDANCE_OFFLINE_DATA);
  return Array.isArray(stored) ? stored.filter(isEntry) : undefined;
}

const writeList = (list: QRAttendanceOfflineEntry[]) =>
  storeAsyncStorageData(Constant.QR_ATTENDANCE_OFFLINE_DATA, list);

export const storeQRAttendanceOfflineData = (type: number, data: string): Promise<void> =>
  inTurn(async () => {
    const list = (await readList()) ?? [];
    const known = list.find((entry) => entry.type === type);
    // Storing "a" and then "b" for one type leaves "a|b". isEntry does not check the fields, hence
    // the fallback for an entry without data.
    if (known) known.data = `${known.data ?? ""}|${data}`;
    else list.push({ type, data, status: "" });
    await writeList(list);
  });

export const resetQRAttendanceOfflineData = (type: number): Promise<void> =>
  inTurn(async () => {
    const list = await readList();
    if (list) await writeList(list.filter((entry) => entry.type !== type));
  });

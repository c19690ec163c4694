import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { AppSession } from "@/core/AppSession";
import { showMultiOptionAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { getCurrentLocation } from "@/core/device/currentLocation";
import { LocationPermissionWithCallback } from "@/core/device/permissions";
import { translate } from "@/core/i18n/translate";
import { getStoredText, storeAsyncStorageData } from "@/core/storage";
import { currentSignIn } from "./signIn";
import { sendObjectToSocketWithPrototype } from "./socket/sendQueue";

/** The longest period that a timer can hold; a longer one would fire without pause. */
const MAX_PERIOD_MS = 2 ** 31 - 1;

let reportTimer: ReturnType<typeof setInterval> | undefined;

/** Puts the server's question about location reports to the member, or else applies their stored answer. */
export async function processGPSPermissionData(): Promise<void> {
  const request = AppSession.getInstance().gpsPermissionData;
  if (!request) {
    const answer = await getStoredText(Constant.GPS_PERMISSION);
    if (answer) apply(answer);
    return;
  }

  const [question = "", agree = "", decline = "", interval] = request.split("|");
  if (interval === undefined) return;
  await storeAsyncStorageData(Constant.GPS_PERMISSION_INTERVAL, interval);
  const answerWith = (answer: string) => () =>
    void storeAsyncStorageData(Constant.GPS_PERMISSION, answer).then(() => apply(answer));
  showMultiOptionAlert({
    message: translate(question).replaceAll(":~:", "\n"),
    optionsList: [
      { text: translate(agree), style: "default", onPress: answerWith("Y") },
      { text: translate(decline), style: "cancel", onPress: answerWith("N") },
    ],
  });
}

function apply(answer: string): void {
  if (answer === "Y") inBackground("location reports", setupGPSLocationTimer);
  else stopGPSLocationTimer();
}

async function setupGPSLocationTimer(): Promise<void> {
  if ((await LocationPermissionWithCallback()) !== "granted") return;
  const seconds = Number(await getStoredText(Constant.GPS_PERMISSION_INTERVAL));
  if (!(seconds > 0)) return;
  stopGPSLocationTimer();
  reportTimer = setInterval(retrieveGPSLocation, Math.min(seconds * 1000, MAX_PERIOD_MS));
  await retrieveGPSLocation();
}

async function retrieveGPSLocation(): Promise<void> {
  const signIn = currentSignIn();
  // A logout clears the stored answer, which ends the reports here.
  if ((await getStoredText(Constant.GPS_PERMISSION)) !== "Y") return stopGPSLocationTimer();
  // Nobody who gets on with something else wants a question at each report.
  const position = await getCurrentLocation({ mayAsk: false }).catch(() => undefined);
  if (signIn.ended) return;
  sendObjectToSocketWithPrototype(SOCKET_RECEIVED_DATA_TYPE.GPS_LOCATION_DATA, {
    Latitude: position?.latitude ?? 0,
    Longitude: position?.longitude ?? 0,
  });
}

function stopGPSLocationTimer(): void {
  clearInterval(reportTimer);
}

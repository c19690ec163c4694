import { permissions } from "@/platform/permissions";
import { phone } from "@/platform/standIn/phone.web";
import { withTimeout } from "@/platform/support/withTimeout";
import type { Coordinate, Location } from "./types";

/** Central Jakarta: where the phone is when the browser will not say. */
const DEMO_POSITION: Coordinate = { latitude: -6.1754, longitude: 106.8272 };
const BROWSER_WAIT_MS = 3000;

const askBrowser = () =>
  new Promise<Coordinate>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
      reject,
    ),
  );

async function position(): Promise<Coordinate | null> {
  if ((await permissions.check("location")) !== "granted") return null;
  const stored = phone.position.get();
  // Only the stored value "browser" reaches the real geolocation. An error, or no answer within
  // 3000 ms, becomes the demo position, so that path does not reject.
  return stored === "browser"
    ? withTimeout(askBrowser(), BROWSER_WAIT_MS).catch(() => DEMO_POSITION)
    : stored;
}

export const location: Location = { currentPosition: position, huaweiPosition: position };

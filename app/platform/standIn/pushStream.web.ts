import { devServerOrigin } from "@/platform/devServerOrigin";
import { random } from "@/platform/random";
import { phone } from "./phone.web";
import { storedValue } from "./storedValue.web";

const storedToken = storedValue("pushToken", "");
let stream: EventSource | undefined;

/** This phone's push token. From the first call on, the development server's pushes for it arrive. */
export function registerForPush(): string {
  if (!storedToken.get()) storedToken.set(`push-${random.uuid()}`);
  const token = storedToken.get();
  if (!stream && typeof EventSource !== "undefined") {
    stream = new EventSource(`${devServerOrigin}/dev/push?token=${token}`);
    stream.onmessage = (event) => phone.receivePush(JSON.parse(event.data));
  }
  return token;
}

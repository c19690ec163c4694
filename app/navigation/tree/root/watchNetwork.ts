import { AppSession } from "@/core/AppSession";
import { inBackground, writeLog } from "@/core/debugLog";
import { NetworkUtil, performTaskWhenInternetIsBack } from "@/core/NetworkUtil";
import { network } from "@/platform/network";

function takeReport(isConnected: boolean) {
  writeLog(`[NavigationStack] netInfo isConnected:${isConnected}`);
  const session = AppSession.getInstance();
  const wasOffline = session.internetIsOffline;
  session.setInternetIsOffline(!isConnected);

  if (!isConnected) return NetworkUtil.showOfflineMessage();
  NetworkUtil.hideOfflineMessage();
  if (wasOffline) performTaskWhenInternetIsBack();
}

/** Keeps the session's flag and the offline banner in step with the network. Returns how to stop. */
export function watchNetwork() {
  inBackground("network state", async () => takeReport(await network.isConnected()));
  return network.onChange(takeReport);
}

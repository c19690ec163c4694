import { useEffect, useState } from "react";
import { Constant } from "@/core/Constant";
import { disableAndroidBackButton } from "@/core/device/androidBackButton";
import { eventBus } from "@/core/eventBus";
import { navigateToLandingAsRootView } from "@/core/rootNavigation";
import { getAsyncStorageData, storeAsyncStorageData } from "@/core/storage";

const DOTS_MS = 1200;
const LEAVE_MS = 5000;

async function leave(): Promise<void> {
  if (await getAsyncStorageData(Constant.AWAY_FROM_INITIALIZE_SCREEN)) return;
  await storeAsyncStorageData(Constant.AWAY_FROM_INITIALIZE_SCREEN, true);
  navigateToLandingAsRootView();
}

/** Starts the contact sync and moves on after a fixed time, however far that got. Gives the dots to show. */
export function useInitialize(): string {
  const [ticks, setTicks] = useState(0);

  // The member is signed in and the socket is open, so there is no way back to the sign-in form.
  useEffect(() => disableAndroidBackButton(true), []);

  useEffect(() => {
    const dotsTimer = setInterval(() => setTicks((count) => count + 1), DOTS_MS);
    const leaveTimer = setTimeout(leave, LEAVE_MS);
    eventBus.emit(Constant.ADDRESS_BOOK_SYNC);
    return () => {
      clearInterval(dotsTimer);
      clearTimeout(leaveTimer);
    };
  }, []);

  return ticks === 0 ? "" : ` ${".".repeat((ticks % 3) + 1)}`;
}

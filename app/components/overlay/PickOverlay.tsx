import { useEffect, useState } from "react";
import { openPicks } from "@/core/media/openPicks";
import { NavigationService } from "@/navigation/NavigationService";
import type { MemberRequest } from "@/platform/support/memberRequests";
import { LoadingOverlay } from "./LoadingOverlay";
import { letGo, useOwnRequest } from "./useOwnRequest";

const LONG_MS = 3000;

function endWithScreen(pick: MemberRequest) {
  // Android can take down all screens behind a picker. The post that it was for then waits for the next form.
  if (NavigationService.screenInFront()) pick.cancel();
}

/**
 * Covers the surrounding screen while pictures for it are picked and made ready, as it would be sent without them. A
 * pick that takes long can be called off: some pickers never answer.
 */
export function PickOverlay() {
  const pick = useOwnRequest(openPicks, endWithScreen, letGo);
  const [long, setLong] = useState<MemberRequest>();
  useEffect(() => {
    if (!pick) return;
    const timer = setTimeout(() => setLong(pick), LONG_MS);
    return () => clearTimeout(timer);
  }, [pick]);

  return (
    // The photo editor opens above it.
    <LoadingOverlay
      modalVisible={pick !== undefined}
      layer="window"
      onCancel={pick && pick === long ? pick.cancel : undefined}
    />
  );
}

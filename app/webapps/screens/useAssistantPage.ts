import { useState } from "react";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { sessionThemeColor, useThemeColor } from "@/components/hooks/useThemeColor";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { useAppEvent } from "@/core/eventBus";
import { getUserProfileConfigListValueWith } from "@/core/user/currentUser";

declare module "@/core/eventBus" {
  interface AppEvents {
    RELOAD_PEBLO_PROFILE_SCREEN: undefined;
  }
}

/** The partner assistant's page as the profile names it. A new `generation` loads it afresh. */
export function useAssistantPage() {
  const [generation, setGeneration] = useState(0);
  const isInFront = useScreenInFront();
  useAppEvent(Constant.GENERAL_EVENT_EMIT.RELOAD_PEBLO_PROFILE_SCREEN, () => {
    if (isInFront) setGeneration((before) => before + 1);
  });

  const colorAtFocus = useThemeColor();
  const uri = getUserProfileConfigListValueWith(Constant.PERSONAL_BUDDY);
  return {
    // The address can arrive with a later profile.
    generation: `${generation} ${uri}`,
    source: uri ? { uri } : undefined,
    currentCommunityId: AppSession.getInstance().userInfo?.myTheme?.cmntId ?? "",
    themeColor: generation > 0 ? sessionThemeColor() : colorAtFocus,
  };
}

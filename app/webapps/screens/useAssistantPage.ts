import { useState } from "react";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { useAppEvent } from "@/core/eventBus";
import { configValueOf } from "@/core/user/UserProfileInfo";
import { useAppSelector } from "@/store/hooks";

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

  const themeColor = useThemeColor();
  // The address can arrive with a later profile.
  const uri = useAppSelector(({ loginReducer }) =>
    configValueOf(loginReducer.profile, Constant.PERSONAL_BUDDY),
  );
  return {
    generation: `${generation} ${uri}`,
    source: uri ? { uri } : undefined,
    currentCommunityId: AppSession.getInstance().userInfo?.myTheme?.cmntId ?? "",
    themeColor,
  };
}

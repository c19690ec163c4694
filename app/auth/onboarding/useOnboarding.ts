/*
 * Runs the activation of a community by email for its screen. Typing fills `email`, a passing
 * answer to the request fills `serverMessage`, and that message moves the screen on to the check.
 * A passed check ends in saving the pending settings or in returning to the caller; a failed one
 * changes nothing.
 */
import { useEffect, useState } from "react";
import { savePersonalisation } from "@/auth/personalise/api";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import { inBackground } from "@/core/debugLog";
import { callZRGetImage } from "@/core/files/download";
import { Palette } from "@/core/look/Palette";
import { getResponseMessage } from "@/core/webService/WebServiceResponse";
import type { RouteParams } from "@/navigation/routeParams";
import { onboardViaEmail } from "./api";
import { onboardingTexts } from "./onboardingTexts";

export function useOnboarding(params: RouteParams["OnBoardingScreen"]) {
  const { mySetting: community, saveSetting, backToPreviousPageAfterDone, onGoBack } = params;
  const { cmntId, logo, version, onboardingTitle, color1 } = community;
  const [email, setEmail] = useState("");
  const noteWork = useUnsentWork();
  const ownScreen = useOwnScreen();
  const [serverMessage, setServerMessage] = useState<string>();
  const [logoData, setLogoData] = useState<string>();

  useEffect(() => {
    // A community without a logo fetches nothing; a missing version is sent as "0".
    if (logo) void callZRGetImage(cmntId ?? "", logo, String(version ?? 0)).then(setLogoData);
  }, [cmntId, logo, version]);

  async function requestActivation() {
    const answer = await onboardViaEmail(community, email, false);
    if (answer) setServerMessage(getResponseMessage(answer));
  }

  async function verify() {
    if (!(await onboardViaEmail(community, email, true))) return;
    noteWork(false);
    // Pending settings come first: when there are some, the way back to the caller below isn't
    // taken.
    if (saveSetting) return savePersonalisation(saveSetting, community);
    if (!backToPreviousPageAfterDone) return;
    inBackground("onboarding caller", onGoBack);
    ownScreen.close();
  }

  // The community's colour counts only if its title is a string, even an empty one. `requested`
  // tests for undefined, so an empty message still counts as an answer.
  return {
    ...onboardingTexts(onboardingTitle, email, serverMessage),
    accent: (typeof onboardingTitle === "string" && color1) || Palette.color.COLOR_ZARNEL_APRICOT,
    logoUri: logoData && `data:image/jpeg;base64,${logoData}`,
    requested: serverMessage !== undefined,
    email,
    setEmail(text: string) {
      noteWork();
      // This is the state setter, not the method around it, whose name isn't in scope here.
      setEmail(text);
    },
    requestActivation,
    verify,
  };
}

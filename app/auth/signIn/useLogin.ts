import { useEffect, useState } from "react";
import { Keyboard } from "react-native";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { HasHms } from "@/core/device/HasHms";
import { handlers } from "@/core/handlers";
import { removeAsyncStorageData } from "@/core/storage";
import { NavigationService } from "@/navigation/NavigationService";
import { device } from "@/platform/device";
import { clearThirdPartyLoginResponse, ThirdPartyStatus } from "@/store/actions/login";
import { setIsLoading } from "@/store/actions/overlays";
import { useAppDispatch, useAppSelector } from "@/store/hooks";
import { resumeActivation, signInWithPassword } from "./signIn";

export function useLogin() {
  const dispatch = useAppDispatch();
  const thirdParty = useAppSelector((state) => state.thirdPartyLoginReducer);
  const [email, setEmail] = useState("");
  const [password, setPassword] = useState("");
  const [offersGoogle, setOffersGoogle] = useState(device.os === "android");

  useEffect(() => {
    dispatch(setIsLoading(false));
    inBackground("socket close", handlers.closeSocketConnection);
    void removeAsyncStorageData(Constant.SOCKET.SOCKET_IS_CONNECTED);
    inBackground("open activation", resumeActivation);
    inBackground("notification clean-up", handlers.cancelAllLocalPushNotification);
    if (device.os === "android")
      inBackground("Google services", () => HasHms.isGMSAvailable().then(setOffersGoogle));
  }, [dispatch]);

  useEffect(() => {
    const { statusCode, signInType, token, clientId } = thirdParty;
    if (statusCode !== ThirdPartyStatus.NEEDS_MOBILE_NUMBER) return;
    dispatch(clearThirdPartyLoginResponse());
    NavigationService.navigate("AuthenticateMobileNo", { type: signInType, tokenId: token, clientId });
  }, [dispatch, thirdParty]);

  const signIn = useOneAtATime(() => {
    Keyboard.dismiss();
    return signInWithPassword(email, password);
  });

  return { email, setEmail, password, setPassword, offersGoogle, signIn };
}

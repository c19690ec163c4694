import { useEffect, useRef, useState } from "react";
import { NO_NUMBER } from "@/auth/fieldRules";
import type { MobileVerificationHandle } from "@/auth/numberProof/useVerificationSheet";
import { OTP_CALLING_CODE, proceedWithVerifyAlert } from "@/auth/numberProof/verifyAlert";
import { showAlert } from "@/core/alerts";
import { clearThirdPartyLoginResponse, ThirdPartyStatus } from "@/store/actions/login";
import { useAppDispatch, useAppSelector } from "@/store/hooks";
import { callWSThirdPartySignIn, type GoogleSignInData } from "./signIn";

export function useAuthenticateMobileNo(google: GoogleSignInData) {
  const dispatch = useAppDispatch();
  const thirdParty = useAppSelector((state) => state.thirdPartyLoginReducer);
  const sheet = useRef<MobileVerificationHandle>(null);
  const [number, setNumber] = useState(NO_NUMBER);
  const [confirmation, setConfirmation] = useState(NO_NUMBER);

  useEffect(() => {
    const { statusCode, response } = thirdParty;
    if (!statusCode) return;
    dispatch(clearThirdPartyLoginResponse());
    if (statusCode !== ThirdPartyStatus.MOBILE_NUMBER_IN_USE || !response) return;
    proceedWithVerifyAlert(response, {
      sheet: sheet.current,
      mobileNo: number,
      email: response.requestUserId ?? "",
      offersOTP: number.callingCode === OTP_CALLING_CODE,
      google,
    });
  }, [dispatch, thirdParty, number, google]);

  function submit() {
    if (number.callingCode + number.mobile === confirmation.callingCode + confirmation.mobile)
      void callWSThirdPartySignIn(google, number);
    else showAlert("Mobile number did not match");
  }

  return { sheet, number, setNumber, confirmation, setConfirmation, submit };
}

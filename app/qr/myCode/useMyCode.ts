import { useCallback, useEffect, useRef, useState } from "react";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { AppSession } from "@/core/AppSession";
import { AESEncrypt } from "@/core/crypto/aes";
import { inBackground } from "@/core/debugLog";
import { qrKey } from "@/qr/qrKey";
import { useAppSelector } from "@/store/hooks";

/** Who the member is, and their e-mail enciphered anew at each focus. */
export function useMyCode() {
  const { userId, userName, userAvatarURI } = useAppSelector((state) => state.userAvatarReducer);
  const [value, setValue] = useState("Invalid QR");
  // The slice is empty until the first profile of this run has been stored.
  const session = AppSession.getInstance();
  const name = userId ? userName : (session.userInfo?.firstName ?? "");
  const email = userId || session.userEmailAddress;

  const heldEmail = useRef(session.userEmailAddress);
  useOnFocus(
    useCallback(
      () => inBackground("own code", async () => setValue(await AESEncrypt(heldEmail.current, qrKey()))),
      [],
    ),
  );
  useEffect(() => {
    heldEmail.current = email;
  }, [email]);

  return { name, avatar: userAvatarURI.uri, value };
}
